/*
 * Plays the game named by the route, with its levels, rule, counters and grid. The run lives in
 * the store and is driven by useRun; only the chosen level is held here. Pressing start sets
 * isShow, which mounts the count-in; that sets isStart, and from then on the same button stops the
 * run.
 */
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { Game, recordGameId } from '@/domain/games/games';
import { screenLevels } from '@/domain/games/levels';
import type { Run } from '@/domain/games/run';
import { useParams } from '@/nav/useParams';
import { FootButton } from '@/ui/buttons/FootButton';
import { colors } from '@/ui/colors';
import { column } from '@/ui/layout/column';
import { useIsLow } from '@/ui/layout/useIsLow';
import { LevelSelect } from '../LevelSelect';
import { Board } from './Board';
import { ModalBaseView } from './ModalBaseView';
import { useRun } from './useRun';

/**
 * The counters that differ between the games, shown after the countdown. A game played here needs
 * an entry both in this table and in screenLevels, as neither is read with a fallback.
 */
const counters: Record<number, (run: Run) => string[]> = {
  [Game.schulte]: (run) => [`剩余数：${run.remainingNumber}`, `错误数：${run.errorNumber}`],
  [Game.findNumbers]: (run) => [`正确数：${run.correctNumber}`, `错误数:${run.errorNumber}`],
};

const Description = ({ counts }: { counts: string[] }) => (
  <View style={styles.status}>
    {counts.map((text, place) => (
      <Text key={place} style={styles.counter}>
        {text}
      </Text>
    ))}
  </View>
);

/** Either game on screen. */
export default function GameScreen() {
  const { gameId } = useParams('GameOne');
  const [levelId, setLevelId] = useState(1);
  // Level ids count from 1 and the list from 0, so level 1 is entry 0. useRun deals a new grid
  // when this object changes, so it has to be the same one at each render.
  const level = screenLevels[gameId]![levelId - 1]!;
  const { train, start, stop, tap } = useRun(level, recordGameId(gameId, levelId));
  function chooseLevel(chosen: number) {
    // Choosing the level that is already selected ends the run too, although setLevelId then
    // changes nothing.
    stop();
    setLevelId(chosen);
  }
  const isLow = useIsLow();
  // Placed below the rule, or beside the controls on a low screen. Moving between the two mounts
  // the board anew, which loses only its measured room, since the run is in the store.
  const board = <Board run={train} columns={level.columns} onTap={tap} />;
  return (
    <View style={[styles.page, isLow && styles.beside]}>
      <View style={[styles.page, isLow && styles.centred]}>
        <LevelSelect gameId={gameId} selectedLevel={levelId} selectColor={colors.black} onPress={chooseLevel} />
        <Text style={styles.rule}>{level.rule}</Text>
        {!isLow && board}
        <Description counts={[`倒计时：${level.limit - train.useTime}`, ...counters[gameId]!(train)]} />
        <FootButton
          title={train.isStart ? '结束训练' : '开始训练'}
          onPress={train.isStart ? stop : start}
          containStyle={styles.button}
        />
      </View>
      {isLow && board}
      {train.isShow && <ModalBaseView />}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  beside: { flexDirection: 'row' },
  centred: { justifyContent: 'center' },
  rule: { fontSize: 16, color: colors.text, textAlign: 'center' },
  status: { ...column.form, paddingHorizontal: 16, paddingVertical: 12, flexDirection: 'row' },
  counter: { flex: 1, fontSize: 16, color: colors.secondary, textAlign: 'center', userSelect: 'none' },
  button: { backgroundColor: '#282828' },
});
