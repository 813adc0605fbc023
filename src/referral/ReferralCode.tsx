import { router, type Href } from 'expo-router';
import { StyleSheet, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { copyText } from '@/platform/clipboard';
import { shareText } from '@/platform/share';
import { firstLoadView, useFirstLoad } from '@/shell/first-load';
import { NetworkErrorView } from '@/shell/NetworkErrorView';
import { withResumeHold } from '@/shell/resume-holds';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { Dg, DG, type DgName } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { useToast } from '@/ui/overlay/use-toast';
import { Pressed } from '@/ui/rows/Pressed';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { CodeTiles } from './CodeTiles';
import { codeState, LOOKALIKES } from './referral-rules';
import { rewardOf } from './reward';
import { StateCard } from './StateCard';
import { useMyReferral } from './use-my-referral';

/** The member's own code, to pass on. */
export function ReferralCode() {
  const { t, num } = useI18n();
  const referral = useMyReferral();
  const view = firstLoadView(useFirstLoad(referral), true);
  const state = codeState(referral);
  const retry = () => void referral.refetch();

  return (
    <Screen scroll gap={14} testID="referral">
      <PushedHeader title={t('j11b.ref.title')} mark={false} />
      <Txt size={14} lh={24} color="fg2">
        {t('j11b.ref.intro', { amount: num(rewardOf(referral.data)) })}
      </Txt>
      {view === 'network' ? (
        <NetworkErrorView error={referral.error} onRetry={retry} />
      ) : state === 'unavailable' ? (
        <StateCard
          icon={DG.clock}
          title={t('j11b.ref.unavailable.title')}
          body={t('j11b.ref.unavailable.body')}
          testID="referral-unavailable"
        />
      ) : state === 'error' ? (
        <StateCard
          icon={DG.refresh}
          title={t('j11b.ref.error.title')}
          body={t('j11b.ref.error.body')}
          onRetry={retry}
          testID="referral-error"
        />
      ) : (
        <OwnCode code={referral.data?.code} invites={referral.data?.invites.length ?? 0} />
      )}
    </Screen>
  );
}

function OwnCode({ code, invites }: { code: string | undefined; invites: number }) {
  const { c } = useTheme();
  const { t, num } = useI18n();
  const toast = useToast();

  const copied = () => toast.show({ kind: 'success', text: t('j11b.ref.copied', { code: ltr(code ?? '') }) });
  const copy = () => void copyText(code ?? '').then(copied, () => {});
  const share = () => {
    const message = t('j11b.ref.shareText', { code: code ?? '' });
    void withResumeHold('share', () => shareText(message)).catch(() => {});
  };

  return (
    <>
      <CodeTiles code={code} />
      <View style={styles.buttons}>
        <Button
          kind="ink"
          width="flex"
          icon={DG.copy}
          label={t('j11b.ref.copy')}
          disabled={!code}
          onPress={copy}
          testID="referral-copy"
        />
        <Button
          kind="outline"
          width="flex"
          icon={DG.share}
          label={t('j11b.ref.share')}
          disabled={!code}
          onPress={share}
          testID="referral-share"
        />
      </View>
      {code ? (
        <>
          <View style={styles.info}>
            <Dg name="info" size={18} color="fg2" />
            <Txt size={13} lh={22} color="fg2" style={styles.fill}>
              {t('j11b.ref.info', { chars: ltr(LOOKALIKES) })}
            </Txt>
          </View>
          <View style={{ borderTopWidth: 1, borderColor: c.divider }}>
            <LinkRow glyph="plus" label={t('j11b.ref.applyRow')} href="/referral/apply" />
            <LinkRow
              last
              glyph="mutual"
              label={t('j11b.ref.invitesRow')}
              value={invites ? num(invites) : undefined}
              href="/referral/invites"
            />
          </View>
        </>
      ) : (
        <Txt size={13} color="fg3" align="center">
          {t('j11b.ref.loading')}
        </Txt>
      )}
    </>
  );
}

interface LinkRowProps {
  glyph: DgName;
  label: string;
  value?: string;
  href: Href & string;
  last?: boolean;
}

function LinkRow({ glyph, label, value, href, last }: LinkRowProps) {
  const { lang } = useI18n();
  return (
    <Pressed
      role="link"
      minHeight={52}
      pad={[0, 8]}
      last={last}
      label={listed(lang, label, value)}
      onPress={() => router.push(href)}
      testID={`referral-to-${href.split('/').at(-1)}`}
    >
      <Dg name={glyph} size={20} />
      <Txt v="rowLabelStrong" style={styles.fill}>
        {label}
      </Txt>
      {value && (
        <Txt size={14} tabular color="fg2">
          {value}
        </Txt>
      )}
      <RowChevron size={16} />
    </Pressed>
  );
}

const styles = StyleSheet.create({
  buttons: { flexDirection: 'row', gap: 10 },
  info: { flexDirection: 'row', gap: 8 },
  fill: { flex: 1 },
});
