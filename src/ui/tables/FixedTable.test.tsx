/*
 * Follows one press through the table: the cell reports its row, the row's menu opens through the
 * stored flag, and the chosen action gets the same row.
 */
import { fireEvent, render, screen } from '@testing-library/react';
import { openStorage } from '@/platform/storage/storage';
import { FixedTable } from './FixedTable';

test('a press on a cell opens the menu of its row, and an action closes it', async () => {
  await openStorage();
  const onPress = jest.fn();
  const deleteAction = jest.fn();
  const sizes = { colWidth: 80, colWidths: [80], rowHeight: 30 };
  const cells = { headerData: ['分数'], colData: ['甲', '乙'], rowData: [[80], [90]] };
  render(<FixedTable {...sizes} {...cells} onPress={onPress} deleteAction={deleteAction} />);
  fireEvent.click(screen.getByText('90'));
  expect(onPress).toHaveBeenCalledWith(1, 0);
  // The items are drawn only once the menu's place is measured, hence the waiting query.
  fireEvent.click(await screen.findByText('删除'));
  expect(deleteAction).toHaveBeenCalledWith(1);
  expect(screen.queryByText('删除')).toBeNull();
});
