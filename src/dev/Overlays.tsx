import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import type { Permission } from '@/platform/permissions';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { PendingRing } from '@/ui/controls/loaders';
import { PrivacyGlyph } from '@/ui/glyphs/small-glyphs';
import { TextLink } from '@/ui/links';
import { Dialog } from '@/ui/overlay/Dialog';
import { Sheet } from '@/ui/overlay/Sheet';
import { useToast } from '@/ui/overlay/use-toast';
import { useBottomGap } from '@/ui/Screen';
import { Accordion } from '@/ui/states/Accordion';
import { BottomActionBar } from '@/ui/states/BottomActionBar';
import { DeniedScreen } from '@/ui/states/DeniedScreen';
import { EmptyState } from '@/ui/states/EmptyState';
import { Hint } from '@/ui/states/Hint';
import { InlineNote } from '@/ui/states/InlineNote';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { OfflineBanner } from '@/ui/states/OfflineBanner';
import { PermissionSheet } from '@/ui/states/PermissionSheet';
import { StatusStrip } from '@/ui/states/StatusStrip';
import { SuccessMark } from '@/ui/states/SuccessMark';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Gallery, Group, Status, useL, Wrap } from './frame';
import { useFlagFor } from './use-flag-for';

const nothing = () => undefined;

export function Overlays() {
  const [result, setResult] = useState('-');
  const [offline, setOffline] = useState(false);
  return (
    <Gallery title={['برگه‌ها و حالت‌ها', 'Overlays and states']} footer={<Actions />}>
      {offline && <OfflineBanner visible />}
      <Status>{`result ${result}`}</Status>
      <Openers onResult={setResult} onOffline={() => setOffline(!offline)} />
      <Toasts onResult={setResult} />
      <Notes />
      <EmptyAndError />
      <Denied onResult={setResult} />
    </Gallery>
  );
}

function Actions() {
  const l = useL();
  const bottomGap = useBottomGap();
  return (
    // The bar has margins of its own.
    <View style={{ marginHorizontal: -20, marginBottom: -bottomGap }}>
      <BottomActionBar>
        <Button
          kind="outline"
          size={48}
          width="flex"
          icon={XIcon}
          label={l('فعلاً نه', 'Not now')}
          onPress={nothing}
        />
        <Button
          size={48}
          width="flex"
          icon={SparkleIcon}
          label={l('علاقه دارم', 'I’m interested')}
          onPress={nothing}
        />
      </BottomActionBar>
    </View>
  );
}

interface ResultProps {
  onResult: (result: string) => void;
}

type Overlay = 'sheet' | 'sign-out' | 'block' | Permission;

function Openers({ onResult, onOffline }: ResultProps & { onOffline: () => void }) {
  const l = useL();
  const { t } = useI18n();
  const [open, setOpen] = useState<Overlay | null>(null);
  // Keeps its texts while the sheet goes.
  const [asked, setAsked] = useState<Permission>('camera');
  const [loading, startLoading] = useFlagFor(4000);

  const close = () => setOpen(null);
  const finish = (result: string) => () => {
    onResult(result);
    close();
  };
  const ask = (kind: Permission) => () => {
    setAsked(kind);
    setOpen(kind);
  };
  const preferences = l('ترجیحات', 'Preferences');

  return (
    <Group label={['برگه و گفت‌وگو', 'Sheet and dialog']}>
      <Wrap>
        <Button kind="ink" size={44} label={l('برگه', 'Sheet')} onPress={() => setOpen('sheet')} />
        <Button kind="ink" size={44} label={l('گفت‌وگو', 'Dialog')} onPress={() => setOpen('sign-out')} />
        <Button kind="outline" size={44} label={l('مسدود کردن', 'Block')} onPress={() => setOpen('block')} />
        <Button
          kind="outline"
          size={44}
          label={l('دسترسی دوربین', 'Camera access')}
          onPress={ask('camera')}
        />
        <Button
          kind="outline"
          size={44}
          label={l('دسترسی موقعیت', 'Location access')}
          onPress={ask('location')}
        />
        <Button
          kind="outline"
          size={44}
          label={l('پوشش بارگذاری', 'Loading overlay')}
          onPress={startLoading}
        />
        <Button kind="outline" size={44} label={l('آفلاین', 'Offline')} onPress={onOffline} />
      </Wrap>

      <Sheet open={open === 'sheet'} onClose={close} label={preferences} testID="sample-sheet">
        <SheetTop
          title={preferences}
          close={<IconButton icon={XIcon} glyph={16} hang="end" label={t('common.close')} onPress={close} />}
        />
        <Txt>
          {l(
            'برگه از پایین بالا میاد؛ بکش پایین تا بسته شه.',
            'The sheet rises from below; drag it down to close.',
          )}
        </Txt>
        <Button label={l('اعمال کن', 'Apply')} onPress={finish('applied')} />
        <TextLink label={t('common.notNow')} onPress={close} />
      </Sheet>

      <Dialog
        open={open === 'sign-out'}
        title={l('از کوئرل خارج می‌شی؟', 'Log out of Quorel?')}
        body={l(
          'پیام‌هات سر جاشون می‌مونن و هر وقت برگردی همین‌جان.',
          'Your messages stay put and will be here when you’re back.',
        )}
        cancel={{ label: l('بمون', 'Stay'), onPress: close }}
        confirm={{ kind: 'ink', label: l('خروج', 'Log out'), onPress: finish('logged-out') }}
        testID="sign-out"
      />

      <Dialog
        stacked
        open={open === 'block'}
        title={l('سارا رو مسدود کنیم؟', 'Block Sara?')}
        body={l(
          'دیگه همدیگه رو نمی‌بینید و گفت‌وگوتون پنهان می‌شه. خبرش بهش نمی‌رسه.',
          'You won’t see each other and your conversation is hidden. She won’t be told.',
        )}
        confirm={{ kind: 'brick', label: l('مسدود کن', 'Block'), onPress: finish('blocked') }}
        cancel={{ label: l('انصراف', 'Cancel'), onPress: close }}
        testID="block"
      />

      <PermissionSheet
        kind={asked}
        open={open === asked}
        onContinue={finish('permission-continue')}
        onNotNow={finish('permission-later')}
      />
      <LoadingOverlay visible={loading} />
    </Group>
  );
}

function Toasts({ onResult }: ResultProps) {
  const l = useL();
  const { t } = useI18n();
  const { show } = useToast();
  return (
    <Group label={['اعلان‌های کوتاه', 'Toasts']}>
      <Wrap>
        <Button
          kind="outline"
          size={44}
          label={l('رد کردن + برگردون', 'Pass + Undo')}
          onPress={() =>
            show({
              text: l('از سارا رد شدی.', 'You passed on Sara.'),
              undo: { label: t('common.undo'), onUndo: () => onResult('undone') },
              onExpire: () => onResult('committed'),
            })
          }
        />
        <Button
          kind="outline"
          size={44}
          label={l('با نشان', 'With glyph')}
          onPress={() =>
            show({
              text: l('عکس‌هات فقط با آدم‌های تأییدشده.', 'Your photos go only to verified people.'),
              glyph: <PrivacyGlyph width={22} color="onInverse" />,
            })
          }
        />
      </Wrap>
    </Group>
  );
}

function Notes() {
  const l = useL();
  const { t } = useI18n();
  const [hinting, setHinting] = useState(true);
  return (
    <Group label={['یادداشت‌ها و نوارها', 'Notes and strips']}>
      {hinting && <Hint text={t('j9.hint.conversations')} onDismiss={() => setHinting(false)} />}
      <InlineNote
        title={l('قبل از اولین قرار', 'Before a first date')}
        text={l('جای عمومی قرار بذار و به یه دوست خبر بده.', 'Meet somewhere public and tell a friend.')}
        onClose={nothing}
      />
      <InlineNote
        advice
        text={l('کسی ازت پول خواست؟ همین‌جا گزارش بده.', 'Asked for money? Report it right here.')}
      />
      <StatusStrip
        lead={<PendingRing size={20} />}
        text={l(
          'داریم هویتت رو بررسی می‌کنیم؛ معمولاً کمتر از یه روز.',
          'We’re checking your identity; usually under a day.',
        )}
        action={{ label: l('جزئیات', 'Details'), onPress: nothing }}
      />
      <Accordion title={l('چطور گزارش بدم؟', 'How do I report someone?')} testID="accordion">
        <Txt color="fg2">
          {l(
            'روی پرچم بالای پروفایل بزن، دلیل رو انتخاب کن. گزارش‌ها ناشناسن.',
            'Tap the flag at the top of their profile and choose a reason. Reports are anonymous.',
          )}
        </Txt>
      </Accordion>
      <SuccessMark label={l('تأیید شد', 'Verified')} />
    </Group>
  );
}

function EmptyAndError() {
  const { t } = useI18n();
  const [round, setRound] = useState(0);
  return (
    <Group label={['حالت خالی و خطا', 'Empty and error']}>
      <View key={round} style={styles.states}>
        <EmptyState
          message={t('j9.network.body')}
          action={{ label: t('common.retry'), onPress: () => setRound(round + 1) }}
        />
        <EmptyState
          mintDot
          title={t('j9.maintenance.title')}
          message={t('j9.maintenance.bodyNoTime')}
          primary={{ label: t('j9.maintenance.status'), onPress: nothing }}
        />
      </View>
    </Group>
  );
}

function Denied({ onResult }: ResultProps) {
  const { c } = useTheme();
  return (
    <Group label={['دسترسی رد شده', 'Permission denied']}>
      <View style={[styles.box, { borderColor: c.edge }]}>
        <DeniedScreen
          kind="microphone"
          onOpenSettings={() => onResult('settings')}
          onContinue={() => onResult('without')}
        />
      </View>
    </Group>
  );
}

const styles = StyleSheet.create({
  states: { gap: 32 },
  box: { height: 520, borderRadius: 18, borderWidth: 1, overflow: 'hidden' },
});
