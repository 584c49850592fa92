/*
 * Lists the games as cards, each with a way to its ranking, its report and its training. A fixed
 * table describes the cards, and actionsOf turns a card and the chosen type of run into its
 * buttons. Whether a card has a screen decides the type its results are asked for and where
 * training leads; whether its game is scored decides if a period has to be picked first.
 */
import { Image, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Game, isScored } from '@/domain/games/games';
import { navigate } from '@/nav/navigation';
import { TouchableOpacity } from '@/ui/buttons/touchables';
import { colors } from '@/ui/colors';
import { game_cards } from '@/ui/images/games';
import { column } from '@/ui/layout/column';
import { WebImage } from '@/ui/pictures/WebImage';
import { staticPicture } from '../staticPicture';

interface Card {
  gameId: keyof typeof game_cards;
  name: string;
  description: string;
  /** Absent: the game is played on paper only. */
  screen?: 'GameOne' | 'GameTwo';
}

/**
 * The order here is the order on screen. A gameId may occur only once, since it is the React key
 * of its card.
 */
const cards: Card[] = [
  { gameId: Game.arithmetic, name: '数趣坊书写赛', description: '速算是学好数学的关键' },
  { gameId: Game.schulte, name: '标准舒尔特', description: '训练专注力提高学习效率', screen: 'GameOne' },
  { gameId: Game.findNumbers, name: '找数舒尔特', description: '在线训练专注力，提高速算能力', screen: 'GameTwo' },
  { gameId: Game.differences, name: '大家来找茬', description: '在线训练专注力，提高速算能力' },
];

/**
 * The icon names are also the React keys of the buttons and part of the picture's path, so they
 * must differ within a card.
 */
function actionsOf({ gameId, name, screen }: Card, type: string) {
  // A game without a screen asks for type 2 whatever the switch shows: with '1' chosen,
  // Game.schulte sends '1' and Game.differences sends 2. useType can thus be a string or a number.
  const useType = screen ? type : 2;
  // Gives back a handler, as it is called while rendering. A scored game goes by way of
  // RankingPage, which opens lowerPage for the chosen period; the others go straight to the page
  // under their own name.
  const open = (page: 'RankingDetailPage' | 'ReportDetailPage') => () =>
    isScored(gameId)
      ? navigate('RankingPage', { lowerPage: page, useType, gameId, pageName: name })
      : navigate(page, { useType, gameId, name });
  return [
    { icon: 'ranking', label: '排行榜', onPress: open('RankingDetailPage') },
    { icon: 'report', label: '看报告', onPress: open('ReportDetailPage') },
    screen
      ? { icon: 'train', label: '线上练', onPress: () => navigate(screen, { gameId }) }
      : { icon: 'train', label: '纸上练', onPress: () => navigate('TrainOnBook') },
  ];
}

export const HomeMid = ({ type }: { type: string }) => (
  <ScrollView contentContainerStyle={styles.list}>
    {cards.map((card) => (
      <View key={card.gameId} role="group" aria-label={card.name} style={styles.card}>
        <View style={styles.about}>
          <Image source={game_cards[card.gameId]} style={styles.picture} />
          <View style={styles.texts}>
            <Text style={styles.name}>{card.name}</Text>
            <Text numberOfLines={1} style={styles.description}>
              {card.description}
            </Text>
          </View>
        </View>
        <View style={styles.actions}>
          {actionsOf(card, type).map(({ icon, label, onPress }) => (
            <TouchableOpacity key={icon} wait={0} onPress={onPress} style={styles.action}>
              <WebImage uri={staticPicture(`icon/${icon}`)} style={styles.icon} />
              <Text style={styles.label}>{label}</Text>
            </TouchableOpacity>
          ))}
        </View>
      </View>
    ))}
  </ScrollView>
);

/**
 * Of a card's 120 the actions take 44, and `about` fills the remaining 76.
 */
const styles = StyleSheet.create({
  list: { ...column.form, paddingHorizontal: 16, paddingBottom: 24, gap: 20 },
  card: { height: 120, borderRadius: 10, backgroundColor: colors.white },
  about: { flex: 1, paddingHorizontal: 16, flexDirection: 'row', alignItems: 'center', gap: 12 },
  picture: { width: 42, height: 42 },
  texts: { flex: 1, gap: 2 },
  name: { fontSize: 18, fontWeight: 'bold', color: colors.text },
  description: { fontSize: 14, color: colors.hint },
  actions: { height: 44, flexDirection: 'row', borderTopWidth: 1, borderTopColor: colors.line },
  action: { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6 },
  icon: { width: 15, height: 15 },
  label: { fontSize: 14, color: colors.text },
});
