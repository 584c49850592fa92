/*
 * Draws one row of a ranking: place, player, score and time. The top places show a medal instead
 * of a number, and the player's name is passed through nameShownTo together with the viewer's own.
 */
import { Image, StyleSheet, Text, View } from 'react-native';
import { secondsText, type GameRankingItem } from '@/domain/games/records';
import { nameShownTo } from '@/domain/text/halfName';
import { colors } from '@/ui/colors';
import { medals } from '@/ui/images/games';
import { Avatar } from '@/ui/pictures/Avatar';

export function RankingDetailItem({ item, ownName }: { item: GameRankingItem; ownName?: string }) {
  const { ranking, student, score, useTime } = item;
  // Places count from 1 and medals from 0, so place 1 takes medals[0]. Past the last medal the
  // lookup gives undefined, and the number is shown.
  const medal = medals[ranking - 1];
  return (
    <View style={styles.row}>
      <View style={styles.narrow}>
        {medal ? (
          <Image source={medal} accessibilityLabel={`第${ranking}名奖牌`} style={styles.medal} />
        ) : (
          <Text style={styles.text}>{ranking}</Text>
        )}
      </View>
      <View style={styles.player}>
        <Avatar person={student} size={35} />
        <Text numberOfLines={1} style={styles.text}>
          {nameShownTo(ownName, student?.name ?? '')}
        </Text>
      </View>
      <Text style={[styles.narrow, styles.text]}>{score}</Text>
      <Text style={[styles.time, styles.text]}>{!!useTime && `${secondsText(useTime)}s`}</Text>
    </View>
  );
}

/**
 * The columns take 20, 30, 20 and 30 percent, with `narrow` used for both place and score. The
 * time keeps its 30 even when it is empty.
 */
const styles = StyleSheet.create({
  row: { height: 50, flexDirection: 'row', alignItems: 'center' },
  narrow: { width: '20%', alignItems: 'center' },
  medal: { width: 21, height: 25 },
  player: { width: '30%', flexDirection: 'row', alignItems: 'center', gap: 10 },
  time: { width: '30%' },
  text: { fontSize: 15, color: colors.text, textAlign: 'center' },
});
