import type { Ref } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

/** The page that a page view shows, and whose writing on it. */
export interface PageInfo {
  token: string;
  userId: string;
  userName: string;
  pageId: number;
  pageType: string;
  pageTypeInt: number;
  pageBgpUrl: string;
  downloadUrl: string;
  /** In page pixels. */
  width?: number;
  height?: number;
  /** 0: the strokes kept in the record of a clear, in place of the current ones. */
  isQueryHistory: number;
  isQueryAll: number;
  /** An overlay over another writer's page draws no picture of its own. */
  transparentBackground?: boolean;
  /** The writer's own page where it is another one than `pageId`: a print of the same page. */
  writerPageId?: number;
}

export interface PageViewEvents {
  /** A download starts; `onRequestCompleted` tells whether it brought the strokes. After a failure the view asks again. */
  onRequesting?(): void;
  onRequestCompleted?(success: boolean): void;
  onLoadImageCompleted?(failed: boolean): void;
  onPlayChange?(isplay: boolean, cur: number, total: number): void;
  /** How far the writing of the question reaches, in millimetres. */
  onRangeChange?(x: number, y: number): void;
  /** 0: writing stays where it was written, 1: it goes on below the question. */
  onModeChange?(mode: number): void;
}

export interface PageViewInputs extends PageViewEvents {
  pageInfo: PageInfo;
  /** One of `penWidths`. */
  penWidth: number;
  /** Ids of pages whose live writing joins this one. */
  expandPageIds?: readonly (number | string)[];
  /** Live writing on other pages of this paper type joins this one. */
  addSamePaperTypePoint?: boolean;
  /** Names the writer beside the pen. */
  isFaceBatch?: boolean;
  /** The question's box in page pixels, and where in millimetres writing goes on below it. */
  range?: { topx: number; topy: number; bottomx: number; bottomy: number };
  resetPoint?: { x: number; y: number };
}

export interface PageViewCommands {
  /** Points that the school lacks stay. */
  emptyPointData(writerId: string, pageId: number, pageTypeInt: number, pageType: string): void;
  forceReloadPointData(): void;
  /** Millimetres; (-1, -1): writing stays in place. */
  resetOriginalPoint(x: number, y: number): void;
  /** Milliseconds a point: 10 is the speed of writing. */
  playBack(speed: number, pause: boolean): void;
}

export interface PointCanvasViewProps extends PageViewInputs {
  ref?: Ref<PageViewCommands>;
  /** How much the view is magnified around it; the strokes are drawn as fine as that shows. */
  zoom?: number;
  style?: StyleProp<ViewStyle>;
}
