import { configure, fireEvent, render, screen, waitFor } from '@testing-library/react-native';
import { PDFDocument } from 'pdf-lib/cjs';
import { StyleSheet, type ViewStyle } from 'react-native';
import { PdfView } from '@/platform/pdf/PdfView';
import { PointCanvasView } from '@/platform/pen/PointCanvasView';
import { keep } from '@/platform/pen/store/keeping';
import { fromSchool } from '@/platform/pen/store/testWriting';
import { WebDocument } from '@/ui/content/WebDocument';
import { device, phone } from './shared/device';
import { school } from './shared/school';

// A busy machine draws late.
configure({ asyncUtilTimeout: 20_000 });

test('a page is whole and there at once, and its ink as fine as it is magnified', async () => {
  await keep([fromSchool(1, 20)]);
  const pageInfo = {
    ...{ token: '', userId: 'child', userName: '', pageId: 1203, pageType: '', pageTypeInt: 5 },
    ...{ pageBgpUrl: 'http://school/1203.png', downloadUrl: '', isQueryHistory: 1, isQueryAll: 1 },
  };
  const view = (zoom: number) => <PointCanvasView pageInfo={pageInfo} penWidth={1} zoom={zoom} />;
  const { rerender } = await render(view(1));
  const [page] = screen.container.queryAll(({ props }) => Boolean(props.onLayout));
  await fireEvent(page!, 'layout', { nativeEvent: { layout: { x: 0, y: 0, width: 200, height: 280 } } });
  const inkWidth = () => {
    const [svg] = screen.container.queryAll(({ type }) => /^RNSVGSvgView/.test(type));
    return (StyleSheet.flatten(svg?.props.style as ViewStyle) ?? {}).width as number;
  };
  await waitFor(() => expect(inkWidth()).toBeGreaterThan(0));
  const [print] = screen.container.queryAll(({ type }) => type === 'Image');
  expect(print!.props).toMatchObject({ resizeMode: 'stretch', fadeDuration: 0 });

  const width = inkWidth();
  await rerender(view(3));
  expect(inkWidth()).toBeCloseTo(3 * width);
});

test('a document that takes the place of one still on its way doesn’t count as failed', async () => {
  const failed = jest.fn();
  const { rerender } = await render(<PdfView source="http://school/questions.pdf" onError={failed} />);
  await rerender(<PdfView source="http://school/answers.pdf" onError={failed} />);
  expect(failed).not.toHaveBeenCalled();
});

test('a web page that can’t be had says so, and is loaded anew', async () => {
  await render(<WebDocument uri="https://school/help" />);
  const pages = () => screen.container.queryAll(({ type }) => type === 'WebView');
  await fireEvent(pages()[0]!, 'error', { nativeEvent: { description: 'net::ERR_INTERNET_DISCONNECTED' } });
  expect(screen.getByText('加载失败，请检查网络后重试')).toBeTruthy();
  await fireEvent.press(screen.getByText('重新加载'));
  expect(pages()).toHaveLength(1);
});

test('questions are picked on a page that the school draws itself', async () => {
  await school.givePens();
  await device.openAsTeacher('黄建国');
  await device.tap('查看全部', '创建作业', '教辅选题', '添加教辅');
  await device.tapOn('七年级数学同步练习', '添加');
  await device.tap(/^第.+题$/);
  await device.sees(/已勾题目\W+1\b/);
});

test('a notebook with its writing becomes a PDF', async () => {
  await device.openAsTeacher();
  await device.tap('笔迹管理', '备课本', '导出PDF', '微信');
  const [address] = await device.until(() => phone.handedOver('share')[0], 'a shared file');
  const pdf = await PDFDocument.load(phone.readFile(address as string));
  expect(pdf.getPageCount()).toBe(2);

  // Of a number that somebody writes the app reads but its own part of the page.
  const { numberPicture } = jest.requireActual<typeof import('@/platform/pen/drawing/pictures')>(
    '@/platform/pen/drawing/pictures',
  );
  let path = '';
  void numberPicture([fromSchool(1, 20)]).then((made) => (path = made));
  await device.until(() => path, 'a picture of the number');
  expect(phone.handedOver('capture').at(-1)).toEqual([path]);
});
