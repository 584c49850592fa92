/*
 * Lays out the page that the stage shows, with its strokes, doodles and the line being written, or
 * a list state when there is no page. The room is measured first, `layOutPage` derives the page's
 * size from it, and canvas and doodles are given sizes from the same measurement. The canvas
 * reports its requests back through `setRequesting`, which the reload button of the stage reads.
 * While a class is recorded, the page shown may lag behind the one asked for.
 */
import { useRef, useState, type ReactNode } from 'react';
import { Image, ScrollView, StyleSheet, View } from 'react-native';
import { SwitchMatchSizeKey } from '@/config/storageKeys';
import { DoodleTool } from '@/domain/lessons/doodles';
import { layOutPage } from '@/domain/works/pageLayout';
import { useStoredFlag } from '@/platform/storage/storage';
import { useSelector } from '@/store/store';
import { colors } from '@/ui/colors';
import { strokes_empty } from '@/ui/images/pen';
import { useRoom } from '@/ui/layout/room';
import { ListState, type ReadState } from '@/ui/lists/ListState';
import { PenStrokesCanvas, type PenStrokesCanvasProps } from '@/view/tea_pen/canvas/PenStrokesCanvas';
import { WrittenLine } from '@/view/tea_pen/viewer/WrittenLine';
import { DoodleLayer } from './DoodleLayer';
import type { Stage } from './useStage';

interface StagePageProps extends Pick<PenStrokesCanvasProps, 'isFaceBatch' | 'studentNames'> {
  stage: Stage;
  /** All that stands between the screen and its page. */
  reads: ReadState[];
  followsPen?: boolean;
  /** Lie over the page, and are in no capture. */
  children?: ReactNode;
}

/**
 * Used for both the picture's height and its top margin, which have to agree.
 */
const emptyHeight = 214;

/** The page on show with its doodles, in all the room that there is. */
export function StagePage({ stage, reads, followsPen, children, ...look }: StagePageProps) {
  // `area` goes on the view that is captured for the record. `collapsable={false}` there keeps
  // Android from flattening that view away, which would leave nothing to capture.
  const { area, canvas, shown, isBehind, setRequesting } = stage;
  const { pageData } = shown;
  const window = useRoom();
  // The window's size serves until the first layout. Later layouts of height 0 are passed over, so
  // the page keeps its last real size.
  const [room, setRoom] = useState({ width: window.width, height: window.height });
  const [isFitted = false] = useStoredFlag(SwitchMatchSizeKey);
  // When the page is fitted and lower than the room, the padding centres it: 600 in a room of 800
  // gets 100 above. A higher page gets 0 and scrolls.
  const { width, height } = layOutPage(pageData ?? {}, room, isFitted);
  const scroll = useRef<ScrollView>(null);
  const isZoom = useSelector(({ air_classroom }) => air_classroom.isZoom);
  // Scrolling is off while a tool is chosen, or a finger that draws would move the page as well.
  const hasTool = useSelector(({ correct }) => correct.drawType !== DoodleTool.none);
  // Points come in quickly, but the selector gives a boolean, so the page isn't rendered again for
  // each of them. With no point at all the pen doesn't count as elsewhere.
  const isPenElsewhere = useSelector(
    ({ smart_pen: { realTimeReceivePenPointData: point } }) => !!point && point.pi !== pageData?.pageId,
  );
  // A third of the free height goes above the picture: a room of 814 leaves 600, so 200. A room
  // lower than the picture gives 0.
  const emptyTop = Math.max(0, room.height - emptyHeight) / 3;
  return (
    <View style={styles.room} onLayout={({ nativeEvent: { layout } }) => layout.height > 0 && setRoom(layout)}>
      {pageData && (
        <View ref={area} collapsable={false} style={[styles.area, { width }]}>
          <ScrollView
            ref={scroll}
            scrollEnabled={!hasTool}
            showsVerticalScrollIndicator={false}
            contentContainerStyle={{ paddingTop: isFitted ? Math.max(0, (room.height - height) / 2) : 0 }}
          >
            <PenStrokesCanvas
              {...shown}
              {...look}
              ref={canvas}
              maxWidth={room.width}
              maxHeight={room.height}
              zoomEnabled={isZoom}
              requestStateCallback={setRequesting}
            >
              <DoodleLayer width={width} height={height} />
            </PenStrokesCanvas>
            {followsPen && !isBehind && !isPenElsewhere && (
              <WrittenLine
                key={pageData.pageId}
                scroll={scroll}
                pageHeight={pageData.height}
                canvasHeight={height}
                screenHeight={room.height}
              />
            )}
          </ScrollView>
        </View>
      )}
      {!pageData && (
        <ListState
          query={reads}
          empty={
            <Image
              source={strokes_empty}
              accessibilityLabel="暂无笔迹"
              style={[styles.empty, { marginTop: emptyTop }]}
            />
          }
        />
      )}
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  room: { flex: 1, backgroundColor: colors.white },
  area: { flex: 1, alignSelf: 'center', backgroundColor: colors.white },
  empty: { width: 300, height: emptyHeight, alignSelf: 'center' },
});
