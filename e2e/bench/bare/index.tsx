import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { registerRootComponent } from 'expo';
import { FlatList, Text } from 'react-native';

/** What the same stack costs without an app: one list in a stack navigator. */
const Stack = createNativeStackNavigator();
const rows = Array.from({ length: 50 }, (_, i) => `第${i + 1}行`);

const List = () => <FlatList data={rows} renderItem={({ item }) => <Text style={{ padding: 16 }}>{item}</Text>} />;

registerRootComponent(() => (
  <NavigationContainer>
    <Stack.Navigator>
      <Stack.Screen name="List" component={List} options={{ title: '列表' }} />
    </Stack.Navigator>
  </NavigationContainer>
));
