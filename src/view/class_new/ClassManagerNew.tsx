/*
 * The class management screen: a header title over the class cards, each of which opens the
 * details of its class.
 */
import { navigate } from '@/nav/navigation';
import { useNavHeader } from '@/nav/useNavHeader';
import { ClassCards } from './ClassCards';

export default function ClassManagerNew() {
  useNavHeader('班级管理');
  return (
    <ClassCards emptyTitle="您还没有班级，可先创建学习小组" open={(item) => navigate('ClassManagerDetail', { item })} />
  );
}
