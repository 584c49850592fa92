/*
 * Sets the radio buttons of the scope popups in one evenly spaced line, and holds the props that
 * those popups share.
 */
import { StyleSheet } from 'react-native';
import type { PopupProps } from '@/popup/define';
import { column } from '@/ui/layout/column';
import { Radios, type RadiosProps } from '@/ui/rows/Radios';

export interface ScopeProps extends PopupProps {
  /**
   * When it is absent, each popup takes its own default.
   */
  initValue?: number;
  submit: (isPublish: number) => void;
}

/** The audiences of a video, in one line. */
export const ScopeChoices = (radios: RadiosProps<number>) => <Radios {...radios} style={styles.row} />;

const styles = StyleSheet.create({ row: { ...column.form, paddingVertical: 6, justifyContent: 'space-evenly' } });
