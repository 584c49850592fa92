/*
 * Turns a list of rows into a component that draws them as a native stack, leaving the screens to
 * the screenOf that it is given. That function is called only while a step is drawn, so a flow can
 * be made before the tables behind it are filled.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { FlowRouteName } from '@/nav/flows';
import type { FlowRow } from '@/nav/routes';
import { defaultScreenOptions, wayBack } from '@/nav/screenOptions';
import { colors } from '@/ui/colors';
import { forClient } from './forClient';

/** A stack of its own for the steps of a flow; it opens with `first`, or else with its first row. */
export function flowOf(
  rows: readonly FlowRow[],
  screenOf: (name: FlowRouteName) => ComponentType,
  first?: FlowRouteName,
): ComponentType {
  // Made once for each flow and outside the component: a navigator created while drawing would be
  // a new type each time, and React would drop the stack with its screens and history.
  const Stack = createNativeStackNavigator<Record<string, object | undefined>>();
  return function Flow() {
    return (
      <Stack.Navigator
        initialRouteName={first}
        screenOptions={{ ...defaultScreenOptions, contentStyle: { backgroundColor: colors.white } }}
      >
        {rows.map(({ name, title = '', header, close }) => (
          <Stack.Screen
            key={name}
            name={name}
            getComponent={() => screenOf(name as FlowRouteName)}
            options={{
              title: forClient(title),
              headerShown: header,
              headerLeft: wayBack(forClient(close)),
            }}
          />
        ))}
      </Stack.Navigator>
    );
  };
}
