import { useState, type ReactNode, type Ref } from 'react';
import { StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { useFunctionMaskPage } from '@/api/pens/functionPages';
import { useQueryUserMarkCanvasDatas } from '@/api/pens/maskPages';
import { penWidths } from '@/config/constants';
import { penWidthKey, STORAGE_USER_LOGIN_TOKEN_KEY, SwitchMatchSizeKey } from '@/config/storageKeys';
import type { QuestionBox } from '@/domain/marking/mark';
import type { MaskPageDomain } from '@/domain/pens/maskPage';
import { layOutPage } from '@/domain/works/pageLayout';
import type { PageInfo, PageViewInputs } from '@/platform/pen/pointCanvas';
import { PointCanvasView } from '@/platform/pen/PointCanvasView';
import { useStoredFlag, useStoredNumber, useStoredText } from '@/platform/storage/storage';
import { Toast } from '@/popup/Toast';
import { colors } from '@/ui/colors';
import { useRoom } from '@/ui/layout/room';
import { useImageSize } from '@/ui/pictures/useImageSize';
import { ZoomView } from '@/ui/pictures/ZoomView';
import { useShownWriter } from '../useOwnWriter';
import { PageFitButton } from './PageFitButton';
import { ReloadButton } from './ReloadButton';
import { SavedMarks } from './SavedMarks';
import { strokesAddress } from './strokesAddress';
import { usePageViews, type PenStrokesCanvasHandle } from './usePageViews';

type PassedOn =
  | 'range'
  | 'resetPoint'
  | 'onRangeChange'
  | 'onModeChange'
  | 'onPlayChange'
  | 'addSamePaperTypePoint'
  | 'isFaceBatch'
  | 'onRequestCompleted'
  | 'onLoadImageCompleted';

export interface PenStrokesCanvasProps extends Pick<PageViewInputs, PassedOn> {
  ref?: Ref<PenStrokesCanvasHandle>;
  pageData?: MaskPageDomain;
  /** The work, whose marks are shown. */
  qbId?: string;
  /** 2: the teacher's own writing, else that of `studentId`; families always see their child's. */
  userType?: number;
  studentId?: string;
  /** The writer, whatever the rest says. */
  fixedUserId?: string;
  /** The room for the page: the window, unless one of these says otherwise. */
  maxWidth?: number;
  maxHeight?: number;
  maxStyle?: { maxWidth?: number; maxHeight?: number };
  zoomEnabled?: boolean;
  isShowReload?: boolean;
  /** Offers to fit the page to the room's height when it is higher. */
  showSwitchSize?: boolean;
  /** Only this question's marks are shown. */
  oneTopicData?: Partial<QuestionBox>;
  /** Students whose writing lies over the page, and by student, "_" and paper type the page on which each writes. */
  studentIds?: string[];
  studentNames?: Record<string, string>;
  studentPageIdInfo?: Record<string, number>;
  onLayout?: (height: number) => void;
  /** A swipe over the page has ended; `distance` is above 0 to the right. */
  onEnded?: (distance: number) => void;
  requestStateCallback?: (isRequesting: boolean) => void;
  /** Lie on the page, and are magnified with it. */
  children?: ReactNode;
}

/** Of the floating buttons, above the lower edge. */
const buttonsAbove = 100;

/** A photo among the pages may come without its size. */
function useSizedPage(page?: MaskPageDomain) {
  const hasSize = !page || (!!page.width && !!page.height);
  const size = useImageSize(hasSize ? undefined : page.pageBgpUrl).data;
  return hasSize ? page : { ...page, ...size };
}

/** Keys of pages whose writing joins any other. */
const useJointPages = () => useFunctionMaskPage(false).data?.jointPages?.map((key) => key.split('-')[0]!) ?? [];

/** One printed page with its strokes, as they are written, and the marks that it got. */
export function PenStrokesCanvas(props: PenStrokesCanvasProps) {
  const { ref, qbId, maxStyle, oneTopicData, studentIds = [], studentNames, studentPageIdInfo } = props;
  const pageData = useSizedPage(props.pageData);
  const { pageId = 0, paperType = '', paperTypeInt = 0 } = pageData ?? {};
  const window = useRoom();
  const room = {
    width: maxStyle?.maxWidth ?? props.maxWidth ?? window.width,
    height: maxStyle?.maxHeight ?? props.maxHeight ?? window.height,
  };
  const [isFitted = false] = useStoredFlag(SwitchMatchSizeKey);
  const { width, height, scale, isTooTall } = layOutPage(pageData ?? {}, room, isFitted);
  const [shownHeight, setShownHeight] = useState(Infinity);
  const buttonTop = Math.min(room.height, shownHeight) - buttonsAbove;

  const shownWriter = useShownWriter(props.userType, props.studentId);
  const writer = props.fixedUserId ?? shownWriter ?? '';
  const [token = ''] = useStoredText(STORAGE_USER_LOGIN_TOKEN_KEY);
  const [penWidth = 0] = useStoredNumber(penWidthKey);
  const expandPageIds = useJointPages();
  const marks = useQueryUserMarkCanvasDatas(pageId, paperType, writer, qbId);
  const [zoom, setZoom] = useState(1);
  const [isPictureMissing, setPictureMissing] = useState(false);
  const { main, overlay, isRequesting, setRequesting, reloadPointData } = usePageViews(
    ref,
    !!pageData,
    props.requestStateCallback,
  );

  const pageInfo: PageInfo = {
    token,
    userId: writer,
    userName: studentNames?.[writer] ?? '',
    pageId,
    pageType: paperType,
    pageTypeInt: paperTypeInt,
    pageBgpUrl: pageData?.pageBgpUrl ?? '',
    downloadUrl: strokesAddress(pageData?.recordId),
    width: pageData?.width,
    height: pageData?.height,
    isQueryHistory: pageData?.isQueryHistory ?? 1,
    isQueryAll: pageData?.isQueryAll ?? 1,
  };
  const look = { penWidth: penWidths[penWidth]!, expandPageIds, isFaceBatch: props.isFaceBatch, zoom };
  const others = studentIds.flatMap((userId) => {
    const writerPageId = studentPageIdInfo?.[`${userId}_${paperType}`];
    return pageData && userId !== writer && writerPageId ? { userId, writerPageId } : [];
  });

  const page = (
    <View style={[styles.page, { width, height }]}>
      <PointCanvasView
        ref={main}
        {...look}
        pageInfo={pageInfo}
        range={props.range}
        resetPoint={props.resetPoint}
        addSamePaperTypePoint={props.addSamePaperTypePoint}
        onRangeChange={props.onRangeChange}
        onModeChange={props.onModeChange}
        onPlayChange={props.onPlayChange}
        onRequesting={() => setRequesting(true)}
        onRequestCompleted={(isDone) => {
          // After a failure the view asks again by itself.
          if (isDone) setRequesting(false);
          else Toast.error('请求失败');
          props.onRequestCompleted?.(isDone);
        }}
        onLoadImageCompleted={(failed) => {
          setPictureMissing(failed);
          props.onLoadImageCompleted?.(failed);
        }}
        style={StyleSheet.absoluteFill}
      />
      {others.map((other) => (
        <PointCanvasView
          key={other.userId}
          ref={overlay(other.userId)}
          {...look}
          pageInfo={{
            ...pageInfo,
            ...other,
            userName: studentNames?.[other.userId] ?? '',
            transparentBackground: true,
          }}
          addSamePaperTypePoint
          style={StyleSheet.absoluteFill}
        />
      ))}
      <SavedMarks
        marks={oneTopicData?.yqId ? marks.filter(({ qbtId }) => qbtId === oneTopicData.yqId) : marks}
        scale={scale}
        right={Math.min(width, (oneTopicData?.bottomx ?? Infinity) * scale)}
      />
      {height > 0 && <View style={[StyleSheet.absoluteFill, styles.edge]} pointerEvents="none" />}
      {props.children}
    </View>
  );

  return (
    <View
      style={styles.canvas}
      onLayout={({ nativeEvent: { layout } }) => {
        props.onLayout?.(layout.height);
        setShownHeight(layout.height || window.height - 300);
      }}
    >
      {props.zoomEnabled === false ? (
        page
      ) : (
        <ZoomView onZoom={setZoom} onSwipe={props.onEnded}>
          {page}
        </ZoomView>
      )}
      {pageData && (
        <View style={styles.label} pointerEvents="none">
          <Text style={styles.labelText}>{pageId}</Text>
          {isPictureMissing && <Text style={styles.labelText}>底图加载异常</Text>}
        </View>
      )}
      {props.isShowReload && <ReloadButton top={buttonTop} isRequesting={isRequesting} onPress={reloadPointData} />}
      {props.showSwitchSize && isTooTall && <PageFitButton style={[styles.fit, { top: buttonTop }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  // A mouse's double click would mark all of it.
  canvas: { userSelect: 'none' } as ViewStyle,
  page: { alignSelf: 'center' },
  edge: { borderWidth: StyleSheet.hairlineWidth, borderColor: colors.disabled },
  label: { position: 'absolute', right: 4, bottom: 4, alignItems: 'flex-end', opacity: 0.1 },
  labelText: { fontSize: 12, color: colors.black },
  fit: { position: 'absolute', left: 20 },
});
