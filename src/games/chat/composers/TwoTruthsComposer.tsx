import { StyleSheet, View } from 'react-native';

import { TRUTH_LINE_MAX, TRUTH_WHY_MAX, type Truths } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { RadioMark } from '@/ui/atoms/RadioMark';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/fields/TextField';
import { touchSlop } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';

import { truthsOf } from '../game-rules';
import { Radio } from '../kit/choices';
import { CardLine } from '../kit/lines';
import { Form } from './FormSheet';

interface TwoTruthsComposerProps {
  threadId: string;
  busy: boolean;
  onSend: (truths: Truths) => void;
}

export function TwoTruthsComposer({ threadId, busy, onSend }: TwoTruthsComposerProps) {
  const { t } = useI18n();
  const [lines, setLines] = useUnfinished(`truths.${threadId}.lines`, ['', '', '']);
  const [lie, setLie] = useUnfinished<number | null>(`truths.${threadId}.lie`, null);
  const [why, setWhy] = useUnfinished(`truths.${threadId}.why`, '');
  const truths = truthsOf(lines, lie, why);

  const send = (
    <Button
      kind="ink"
      label={t('j8.truths.compose.send')}
      disabled={!truths}
      loading={busy}
      onPress={() => truths && onSend(truths)}
      testID="j8-truths-compose-send"
    />
  );
  return (
    <Form action={send} busy={busy} testID="j8-truths-composer">
      <CardLine>{t('j8.truths.compose.hint')}</CardLine>
      {lines.map((line, place) => (
        <View key={place}>
          <TextField
            label={t('j8.truths.compose.line', { n: place + 1 })}
            value={line}
            onChangeText={(text) => setLines((now) => now.map((each, at) => (at === place ? text : each)))}
            maxLength={TRUTH_LINE_MAX}
            testID={`j8-truths-compose-line-${place}`}
          />
          <Radio
            label={t('j8.truths.compose.lie')}
            selected={lie === place}
            onPress={() => setLie(place)}
            hitSlop={touchSlop(36)}
            testID={`j8-truths-compose-lie-${place}`}
            style={styles.lie}
          >
            <RadioMark selected={lie === place} />
            <Txt size={13} color={lie === place ? 'fg' : 'fg2'}>
              {t('j8.truths.compose.lie')}
            </Txt>
          </Radio>
        </View>
      ))}
      <TextField
        label={t('j8.truths.compose.why')}
        value={why}
        onChangeText={setWhy}
        maxLength={TRUTH_WHY_MAX}
        testID="j8-truths-compose-why"
      />
    </Form>
  );
}

const styles = StyleSheet.create({
  lie: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-start',
    gap: 8,
    minHeight: 36,
    marginTop: 4,
  },
});
