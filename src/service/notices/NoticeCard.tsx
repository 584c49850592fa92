import { use, type ReactNode } from 'react';
import { ImageBackground, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import { AlertFrame } from '@/popup/alerts/AlertFrame';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { colors } from '@/ui/colors';
import { update_images } from '@/ui/images';
import { CoveredContext } from '@/ui/layout/MenuLayer';

interface NoticeCardProps {
  picture: ImageSourcePropType;
  height: number;
  title?: string;
  /** Absent: the notice can't be closed, also not by the back key. */
  close?: () => void;
  children: ReactNode;
}

/** Characters that fit beside the picture's rocket; a longer title stands below it. */
const roomOnPicture = 12;

/** What the app tells about itself: a picture with the title, the notice below and the close button under the card. */
export function NoticeCard({ picture, height, title, close, children }: NoticeCardProps) {
  // Of two notices the lower one waits unseen: its close button would stand beside that of the upper one.
  const isCovered = use(CoveredContext);
  const isShort = (title?.length ?? 0) <= roomOnPicture;
  const below = (
    <View style={[styles.below, isCovered && styles.unseen]}>
      {close && (
        <ButtonImage source={update_images[1]} accessibilityLabel="关闭" style={styles.close} onPress={close} />
      )}
    </View>
  );
  return (
    <AlertFrame hide={close} style={[styles.clear, isCovered && styles.unseen]} below={below}>
      <ImageBackground source={picture} style={[styles.card, { height }]}>
        <Text style={styles.title} accessibilityRole="header" aria-level={2} accessibilityLabel={title}>
          {isShort && title}
        </Text>
        <View style={styles.content}>
          {!isShort && <Text style={styles.longTitle}>{title}</Text>}
          {children}
        </View>
      </ImageBackground>
    </AlertFrame>
  );
}

const styles = StyleSheet.create({
  /** The picture has its own outline. */
  clear: { backgroundColor: 'transparent' },
  unseen: { opacity: 0 },
  // On a phone held sideways the lower part of the picture has no room.
  card: { width: 290, paddingTop: 36, flexShrink: 1, borderRadius: 16, overflow: 'hidden' },
  title: { height: 60, width: 140, marginLeft: 20, fontSize: 20, fontWeight: 'bold', color: colors.white },
  longTitle: { marginBottom: 6, fontSize: 16, lineHeight: 22, fontWeight: 'bold', color: colors.text },
  content: { flex: 1, marginTop: 44, paddingHorizontal: 20, paddingBottom: 18 },
  below: { height: 48 },
  close: { width: 48, height: 48 },
});
