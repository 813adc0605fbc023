import { StyleSheet, View } from 'react-native';

import type { ReferralInvite } from '@/core/wire/registration';
import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { signed } from '@/rewards/wording';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { SkeletonBox, SkeletonGroup } from '@/ui/accents/skeletons';
import { IconTile } from '@/ui/atoms/IconTile';
import { PushedHeader } from '@/ui/controls/headers';
import { DG } from '@/ui/glyphs/glyphs';
import { Hairline } from '@/ui/rows/Hairline';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { inviteLines } from './invite-lines';
import { rewardOf } from './reward';
import { useMyReferral } from './use-my-referral';

/** Who has signed up with the member's code, and what came of it. */
export function ReferralInvites() {
  const { t } = useI18n();
  const referral = useMyReferral();
  return (
    <Screen scroll gap={14} testID="referral-invites">
      <PushedHeader title={t('j11b.ref.invites.title')} mark={false} />
      <Reward amount={rewardOf(referral.data)} />
      <FirstLoadGate query={referral} skeleton={<InvitesSkeleton />}>
        {() => <Invites invites={referral.data?.invites ?? []} />}
      </FirstLoadGate>
      <Txt size={13} lh={22} color="fg3">
        {t('j11b.ref.invites.foot')}
      </Txt>
    </Screen>
  );
}

function Reward({ amount }: { amount: number }) {
  const { c } = useTheme();
  const { t, num } = useI18n();
  return (
    <View style={[styles.reward, { backgroundColor: c.fill }]}>
      {(['you', 'friend'] as const).map((side) => (
        <View key={side} style={styles.side}>
          <Txt size={14} weight={500} style={styles.fill}>
            {t(`j11b.ref.invites.${side}`)}
          </Txt>
          <Txt size={16} weight={900} tabular>
            {num(amount)}
          </Txt>
        </View>
      ))}
      <Txt size={12.5} lh={21} color="fg2">
        {t('j11b.ref.invites.rule')}
      </Txt>
    </View>
  );
}

function Invites({ invites }: { invites: ReferralInvite[] }) {
  const { t } = useI18n();
  if (!invites.length) {
    return (
      <Txt size={14} lh={24} color="fg3" testID="invites-empty">
        {t('j11b.ref.invites.empty')}
      </Txt>
    );
  }
  return (
    <View>
      {invites.map((invite, index) => (
        <InviteRow
          key={`${invite.at} ${index}`}
          invite={invite}
          position={index + 1}
          last={index === invites.length - 1}
        />
      ))}
    </View>
  );
}

function InviteRow({ invite, position, last }: { invite: ReferralInvite; position: number; last: boolean }) {
  const { t, num, lang } = useI18n();
  const lines = inviteLines(invite, lang);
  if (!lines) return null;
  const title = t('j11b.ref.invites.row', { n: num(position) });
  return (
    <View
      accessible
      accessibilityLabel={listed(lang, title, lines.first, lines.second)}
      testID={`invite-${invite.state}`}
      style={styles.row}
    >
      <IconTile icon={DG[lines.glyph]} />
      <View style={styles.fill}>
        <Txt v="rowLabelStrong">{title}</Txt>
        <Txt size={13} lh={21}>
          {lines.first}
        </Txt>
        <Txt size={12.5} lh={21} color="fg3">
          {lines.second}
        </Txt>
      </View>
      <Txt size={15} weight={700} tabular>
        {invite.state === 'credited' ? ltr(signed(invite.amount ?? rewardOf(undefined), lang)) : '—'}
      </Txt>
      {!last && <Hairline />}
    </View>
  );
}

const InvitesSkeleton = () => (
  <SkeletonGroup>
    <View style={styles.skeleton}>
      {[0, 1, 2].map((n) => (
        <SkeletonBox key={n} width="100%" height={64} radius={14} />
      ))}
    </View>
  </SkeletonGroup>
);

const styles = StyleSheet.create({
  reward: { gap: 8, padding: 16, borderRadius: 20 },
  side: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  fill: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 64, paddingVertical: 12 },
  skeleton: { gap: 10 },
});
