/*
 * Shows only a notice that points to 作业管理 for homework.
 */
import { EmptyComponent } from '@/ui/lists/EmptyComponent';

export default function WorkManager() {
  return <EmptyComponent title="作业请在“作业管理”中查看" />;
}
