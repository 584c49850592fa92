/*
 * Shows the chosen school's name as a pill that opens a wheel of organ names and stores the picked
 * index in the shared filter.
 */
import { View, type StyleProp, type ViewStyle } from 'react-native';
import { positionIn } from '@/domain/research/managementFilters';
import { defineSheet } from '@/popup/define';
import { WheelSheet } from '@/popup/sheets/WheelSheet';
import { Pill } from '@/view/smart_teaching/filters/Pill';
import { useSchoolIndex } from './managementFilters';

export const chooseSingleComponentName = 'ChooseSingle';
const chooseSingle = defineSheet(chooseSingleComponentName, WheelSheet);

/** Only for those who manage several schools. */
export function SchoolButton({ containerStyle }: { containerStyle?: StyleProp<ViewStyle> }) {
  const { showSchool, totalOrgan, schoolIndex, setSchoolIndex, showName } = useSchoolIndex();
  const open = () =>
    chooseSingle({
      data: totalOrgan.map(({ name }) => name),
      index: positionIn(totalOrgan, schoolIndex),
      save: setSchoolIndex,
      // Clearing stores index 0, which selects the first school of the list and not an empty
      // choice.
      clear: () => setSchoolIndex(0),
    });
  // With no schools showSchool is false, which React draws as nothing.
  return (
    showSchool && (
      <View style={containerStyle}>
        <Pill hasArrow onPress={open}>
          {showName}
        </Pill>
      </View>
    )
  );
}
