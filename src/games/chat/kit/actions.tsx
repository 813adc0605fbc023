import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Button, type ButtonProps } from '@/ui/controls/Button';
import { TextLink } from '@/ui/links';

import type { CardContext } from '../card-context';
import { offersEndActions } from '../game-rules';

export const ActionRow = ({ children }: { children: ReactNode }) => (
  <View style={styles.row}>{children}</View>
);

/** One of the equal buttons of an `ActionRow`. */
export const CardButton = (button: ButtonProps) => (
  <Button kind="ink" size={44} width="flex" labelSize={14} style={styles.button} {...button} />
);

interface LinkActionProps {
  label: string;
  onPress: () => void;
  disabled?: boolean;
  testID: string;
}

export const LinkAction = (link: LinkActionProps) => (
  <TextLink kind="rowAction" style={styles.link} {...link} />
);

type Action = [label: TextKey, testID: string];

interface PlayAgainProps {
  ctx: CardContext;
  again?: Action;
  /** Only hides the two, for as long as the card is drawn. */
  done?: Action;
}

export function PlayAgain({
  ctx,
  again = ['j5.game.playAgain', 'j5-game-again'],
  done = ['j5.game.done', 'j5-game-done'],
}: PlayAgainProps) {
  const { t } = useI18n();
  const [hidden, setHidden] = useState(false);
  if (hidden || !offersEndActions(ctx)) return null;
  return (
    <ActionRow>
      <CardButton label={t(again[0])} loading={ctx.busy} onPress={ctx.again} testID={again[1]} />
      <CardButton kind="outline" label={t(done[0])} onPress={() => setHidden(true)} testID={done[1]} />
    </ActionRow>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  button: { paddingHorizontal: 6 },
  link: { marginVertical: -4 },
});
