import { useState } from 'react';
import { View } from 'react-native';
import { useNavHeader } from '@/nav/useNavHeader';
import { TabView } from '@/ui/layout/TabView';
import { reportStyles } from '../reportStyles';
import { GradeReport } from './GradeReport';
import { LearnClassReport } from './LearnClassReport';
import { StudentReport } from './StudentReport';

const tabs = [
  { title: '年级报告', Report: GradeReport },
  { title: '班级报告', Report: LearnClassReport },
  { title: '学生报告', Report: StudentReport },
];

/** Classes and students compared. Only the shown report is built, so each starts afresh. */
export default function LearnReport() {
  const [index, setIndex] = useState(0);
  useNavHeader('学情报告');
  return (
    <View style={reportStyles.page}>
      <TabView
        data={tabs.map(({ title }) => title)}
        flexCount={tabs.length}
        tabbarContainerStyle={reportStyles.tabBar}
        onIndexChanged={setIndex}
        renderScene={(place) => {
          const { Report } = tabs[place]!;
          return place === index && <Report />;
        }}
      />
    </View>
  );
}
