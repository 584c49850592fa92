import { Image, StyleSheet, Text, View, type ImageSourcePropType } from 'react-native';
import type { HomeMenuItem } from '@/domain/shell/homeMenu';
import { isTeacher } from '@/platform/appType';
import { ButtonImage } from '@/ui/buttons/ButtonImage';
import { TouchableWithoutFeedback } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { action_icons } from '@/ui/images';
import { menuIcon } from '@/ui/images/tab';
import { useRoom } from '@/ui/layout/room';

/** One function as the home pages show it: of the teacher's menu, or with a picture of its own. */
export type MenuEntry = Pick<HomeMenuItem, 'title' | 'route' | 'isHome' | 'verifyClass'> & {
  imageNumber?: number;
  icon?: ImageSourcePropType;
  /** Width of the icon, when it isn't square. */
  size?: number;
};

interface MenuItemProps {
  item: MenuEntry;
  /** With a badge that puts it on the home grid or takes it off, in place of the tap. */
  editable?: boolean;
  onPress?: () => void;
  iconClick?: () => void;
}

const sideMargins = 41;
export const useMenuItemWidth = () => (useRoom().width - sideMargins) / 4;

export function MenuItem({ item, editable = false, onPress, iconClick }: MenuItemProps) {
  const width = useMenuItemWidth();
  const height = isTeacher() ? 33 : 45;
  const { title, isHome, icon = menuIcon[item.imageNumber ?? 0], size = height } = item;
  const content = (
    <View style={[styles.item, { width }]}>
      <View>
        <Image source={icon} style={{ width: size, height }} resizeMode="contain" />
        {editable && (
          <ButtonImage
            source={action_icons[isHome ? 1 : 0]}
            accessibilityLabel={isHome ? `移出首页：${title}` : `添加到首页：${title}`}
            style={styles.badgeIcon}
            containerStyle={styles.badge}
            onPress={() => iconClick?.()}
          />
        )}
      </View>
      <Text style={styles.title} numberOfLines={1}>
        {title}
      </Text>
    </View>
  );
  return editable ? (
    content
  ) : (
    <TouchableWithoutFeedback onPress={() => onPress?.()}>{content}</TouchableWithoutFeedback>
  );
}

const badgeSize = 20;
/** A finger needs more room than the badge shows. */
const badgeRoom = 10;

const styles = StyleSheet.create({
  item: { paddingVertical: 12, alignItems: 'center', gap: 8 },
  title: { fontSize: 13, color: colors.text },
  badge: {
    position: 'absolute',
    top: -badgeSize / 2 - badgeRoom,
    right: -badgeSize / 2 - badgeRoom,
    padding: badgeRoom,
  },
  badgeIcon: { width: badgeSize, height: badgeSize },
});
