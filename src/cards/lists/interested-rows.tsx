import { router } from 'expo-router';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import type { InterestedPerson } from '@/core/wire/interest';
import { jobLabel } from '@/i18n/labels';
import { dotted } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { trackPending } from '@/identity/track-pending';
import { UnverifiedLabel } from '@/identity/UnverifiedLabel';
import type { useVerifyGate } from '@/identity/use-verify-gate';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { RoundPhoto } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { sendInterest } from '../answers';
import { faceName } from '../play/face-lines';
import { openMatch } from '../open-moment';

const open = (id: string) => router.navigate({ pathname: '/person/[id]', params: { id } });

export function VerifiedRow({ person }: { person: InterestedPerson }) {
  const { t, lang } = useI18n();
  const { id, job, city } = person;
  const sub = dotted(
    t('j2b.recipient.verified'),
    jobLabel(lang, job),
    (lang === 'en' && city?.en) || city?.fa,
  );
  return (
    <PressableScale
      accessibilityLabel={`${faceName(lang, person)}. ${sub}`}
      onPress={() => open(id)}
      testID={`recipient-verified-${id}`}
    >
      <Card>
        <Who person={person}>
          <Txt size={13} lh={20} color="fg2">
            {sub}
          </Txt>
        </Who>
      </Card>
    </PressableScale>
  );
}

interface UnverifiedCardProps {
  person: InterestedPerson;
  waiting: boolean;
  /** The first one that waits for an answer. */
  highlighted: boolean;
  guard: ReturnType<typeof useVerifyGate>['guard'];
  onWait: () => void;
}

export function UnverifiedCard({ person, waiting, highlighted, guard, onWait }: UnverifiedCardProps) {
  const { t, lang } = useI18n();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const { id, firstName: name } = person;

  const send = () =>
    run(() => {
      feedback('interestSent');
      return sendInterest({ person }).then(
        (result) => {
          trackPending('recipient_interested');
          openMatch(result, person);
        },
        (error) => showError(error, send),
      );
    });

  return (
    <Card gap={12} testID={`recipient-unverified-${id}`}>
      <PressableScale
        accessibilityLabel={faceName(lang, person)}
        onPress={() => open(id)}
        testID={`recipient-open-${id}`}
      >
        <Who person={person}>
          <UnverifiedLabel />
        </Who>
      </PressableScale>
      <Txt size={14} lh={24} color="fg2" aria-live="polite">
        {waiting ? t('j2b.recipient.waiting') : t('j2b.recipient.body', { name })}
      </Txt>
      {!waiting && (
        <View style={styles.actions}>
          <Button
            kind="outline"
            size={48}
            width="flex"
            label={t('j2b.recipient.wait')}
            onPress={onWait}
            testID={`recipient-wait-${id}`}
            style={styles.button}
          />
          <Button
            kind={highlighted ? 'coral' : 'ink'}
            size={48}
            width="flex"
            label={t('j2b.recipient.interested')}
            loading={busy}
            onPress={() => guard('interest', send, { name })}
            testID={`recipient-interested-${id}`}
            style={styles.button}
          />
        </View>
      )}
    </Card>
  );
}

function Who({ person, children }: { person: InterestedPerson; children: ReactNode }) {
  const { lang } = useI18n();
  return (
    <View style={styles.who}>
      <RoundPhoto uri={person.photoUrl} size={56} />
      <View style={styles.lines}>
        <View style={styles.name}>
          <Txt v="section" numberOfLines={1} style={styles.shrinks}>
            {faceName(lang, person)}
          </Txt>
          {person.verified && <VerifiedBadge size={16} label={null} />}
        </View>
        {children}
      </View>
      <RowChevron />
    </View>
  );
}

const styles = StyleSheet.create({
  who: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  lines: { flex: 1, alignItems: 'flex-start', gap: 2 },
  name: { flexDirection: 'row', alignItems: 'center', gap: 6, maxWidth: '100%' },
  shrinks: { flexShrink: 1 },
  actions: { flexDirection: 'row', gap: 10 },
  button: { paddingHorizontal: 8 },
});
