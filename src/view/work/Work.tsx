import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { WorkItemType } from '@/config/constants';
import { kindNames, ownKinds } from '@/domain/works/work';
import { navigate } from '@/nav/navigation';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { foler_images } from '@/ui/images';
import { TabView } from '@/ui/layout/TabView';
import { cardListStyles } from './lists/CardList';
import { WorkClassList } from './lists/WorkClassList';
import { WorkList } from './lists/WorkList';
import WorkTeachingList from './lists/WorkTeachingList';

const managerWidth = 40;

const managerButton = () => (
  <ButtonImage
    source={foler_images[1]}
    accessibilityLabel="笔迹管理"
    resizeMode="contain"
    style={styles.icon}
    containerStyle={styles.manager}
    onPress={() => navigate('HandWriting')}
  />
);

/** All of a teacher's works and folders, by class. */
export default function Work() {
  const [classId, setClassId] = useState<string>();
  const tabs = [
    { title: kindNames[WorkItemType.teaching], page: <WorkTeachingList classId={classId} /> },
    ...ownKinds.map((type) => ({ title: kindNames[type], page: <WorkList type={type} classId={classId} /> })),
  ];
  return (
    <>
      <WorkClassList callback={({ id }) => setClassId(id)} />
      <TabView
        data={tabs.map(({ title }) => title)}
        renderScene={(index) => tabs[index]?.page}
        tabbarRight={managerButton}
        tabbarRightWidth={managerWidth}
        tabbarContainerStyle={cardListStyles.tabs}
      />
    </>
  );
}

const styles = StyleSheet.create({
  manager: { width: managerWidth, height: '100%' },
  icon: { width: 22, height: 22 },
});
