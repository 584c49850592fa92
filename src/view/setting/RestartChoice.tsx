import { restartApp } from '@/platform/device/appControl';
import { Toast } from '@/popup/Toast';
import { RowsPage } from '@/ui/layout/RowsPage';
import { MenuRows } from '@/ui/rows/MenuRows';

interface RestartChoiceProps<Value> {
  options: { title: string; value: Value }[];
  current: Value;
  /** Keeps the choice for the next start. */
  choose: (value: Value) => void;
  success: string;
}

const restartDelay = 1500;

/** A developer's choice that the app goes by from its next start on, which follows at once. */
export const RestartChoice = <Value,>({ options, current, choose, success }: RestartChoiceProps<Value>) => (
  <RowsPage>
    <MenuRows
      rows={options.map(({ title, value }) => ({
        title,
        checked: value === current,
        onPress() {
          choose(value);
          Toast.success(`${success}\n即将重启App`);
          setTimeout(restartApp, restartDelay);
        },
      }))}
    />
  </RowsPage>
);
