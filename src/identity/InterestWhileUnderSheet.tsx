import { useState } from 'react';
import { Pressable, StyleSheet, View } from 'react-native';

import { useMe } from '@/core/me';
import { publicPhoto } from '@/core/profile/completeness';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { Dg } from '@/ui/glyphs/glyphs';
import { RoundPhoto } from '@/ui/Photo';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { ExplainerSheet } from './ExplainerSheet';
import { trackPending } from './track-pending';
import { UnverifiedLabel } from './UnverifiedLabel';

interface InterestWhileUnderSheetProps {
  open: boolean;
  /** Of the person who will get the interest. */
  name?: string | null;
  onClose: () => void;
  onSend: (dontShowAgain: boolean) => void;
}

/** Shows a member who isn't verified yet how their interest will arrive. */
export function InterestWhileUnderSheet({ open, name, onClose, onSend }: InterestWhileUnderSheetProps) {
  const { t } = useI18n();
  const [dontShow, setDontShow] = useState(false);
  const named = name?.trim();
  const say = (part: 'title' | 'body' | 'sees') =>
    named ? t(`j2b.interest.${part}`, { name: named }) : t(`j2b.interest.${part}Anon`);

  function send() {
    trackPending('interest_unverified_sent');
    onSend(dontShow);
  }

  return (
    <ExplainerSheet
      open={open}
      onClose={onClose}
      title={say('title')}
      body={say('body')}
      testID="interest-unverified-sheet"
    >
      <Preview caption={say('sees')} />
      <Button kind="ink" label={t('j2b.interest.send')} onPress={send} testID="interest-unverified-send" />
      <DontShowAgain checked={dontShow} onChange={setDontShow} />
    </ExplainerSheet>
  );
}

function Preview({ caption }: { caption: string }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const me = useMe().data;
  const name = me?.profile?.first_name ?? '';
  const age = me?.profile?.age;
  return (
    <View style={[styles.preview, { backgroundColor: c.canvas, borderColor: c.edge }]}>
      <Txt v="caption" color="fg3">
        {caption}
      </Txt>
      <View style={styles.person}>
        <RoundPhoto uri={me ? publicPhoto(me) : null} size={44} />
        <View style={styles.texts}>
          <Txt v="rowLabelStrong" numberOfLines={1}>
            {age ? t('j2b.nameAge', { name, age }) : name}
          </Txt>
          <UnverifiedLabel testID="interest-unverified-label" />
        </View>
      </View>
    </View>
  );
}

function DontShowAgain({ checked, onChange }: { checked: boolean; onChange: (checked: boolean) => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const label = t('j2b.interest.dontShow');
  return (
    <Pressable
      accessibilityRole="checkbox"
      accessibilityLabel={label}
      aria-checked={checked}
      onPress={() => {
        feedback('select');
        onChange(!checked);
      }}
      testID="interest-unverified-dont-show"
      style={styles.check}
    >
      <View
        style={[
          styles.box,
          checked ? { backgroundColor: c.fg, borderColor: c.fg } : { borderColor: c.control },
        ]}
      >
        {checked && <Dg name="check" size={15} color="canvas" />}
      </View>
      <Txt size={14} color="fg2" style={styles.shrink}>
        {label}
      </Txt>
    </Pressable>
  );
}

const styles = StyleSheet.create({
  preview: { gap: 8, padding: 14, borderWidth: 1, borderRadius: 20 },
  person: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  texts: { flex: 1, gap: 4 },
  check: { flexDirection: 'row', alignItems: 'center', alignSelf: 'center', gap: 10, minHeight: 44 },
  box: {
    width: 22,
    height: 22,
    borderWidth: 1.5,
    borderRadius: 6,
    alignItems: 'center',
    justifyContent: 'center',
  },
  shrink: { flexShrink: 1 },
});
