import { useState } from 'react';
import { ScrollView } from 'react-native';
import { defineAlert, type PopupProps } from '@/popup/define';
import { SheetFrame } from '@/popup/sheets/SheetFrame';
import { column } from '@/ui/layout/column';
import { ListState } from '@/ui/lists/ListState';
import { ClassChips } from './ClassChips';
import { useSchoolClasses } from './usePublishClasses';

export const moreClassessComponentName = 'MoreClassess';

interface MoreClassessProps extends PopupProps {
  selectClasses: string[];
  /** Gets each class that is tapped, and answers with the classes that are chosen then: it may refuse. */
  changeSelectClasses: (classId: string) => string[];
  /** Of the sheet below, which it covers. */
  height: number;
}

/** The school's classes, for a teacher who publishes beyond her own. */
function MoreClassess({ selectClasses, changeSelectClasses, height, hide }: MoreClassessProps) {
  const [chosen, setChosen] = useState(selectClasses);
  const classes = useSchoolClasses();
  return (
    <SheetFrame title="更多班级" hide={hide} closable={false} style={{ height }}>
      <ScrollView contentContainerStyle={column.form}>
        <ClassChips
          classes={classes.list}
          chosen={chosen}
          onPress={(id) => setChosen(changeSelectClasses(id))}
          rowCount={3}
        />
        {classes.list.length === 0 && <ListState query={classes} emptyTitle="暂无班级" />}
      </ScrollView>
    </SheetFrame>
  );
}

export const openMoreClassess = defineAlert(moreClassessComponentName, MoreClassess, { closable: false, alpha: 0 });
