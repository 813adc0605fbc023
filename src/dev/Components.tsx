import { BellIcon } from 'phosphor-react-native/src/icons/Bell';
import { CakeIcon } from 'phosphor-react-native/src/icons/Cake';
import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { ClockCounterClockwiseIcon } from 'phosphor-react-native/src/icons/ClockCounterClockwise';
import { FlagIcon } from 'phosphor-react-native/src/icons/Flag';
import { GraduationCapIcon } from 'phosphor-react-native/src/icons/GraduationCap';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { PhoneIcon } from 'phosphor-react-native/src/icons/Phone';
import { ShieldCheckIcon } from 'phosphor-react-native/src/icons/ShieldCheck';
import { SlidersHorizontalIcon } from 'phosphor-react-native/src/icons/SlidersHorizontal';
import { SparkleIcon } from 'phosphor-react-native/src/icons/Sparkle';
import { StarIcon } from 'phosphor-react-native/src/icons/Star';
import { XIcon } from 'phosphor-react-native/src/icons/X';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { Chip } from '@/ui/atoms/Chip';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { ValuePill } from '@/ui/atoms/ValuePill';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { Button } from '@/ui/controls/Button';
import { PushedHeader, SheetTop, TabRootHeader } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { PendingRing } from '@/ui/controls/loaders';
import { Icon } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { ListRow } from '@/ui/rows/ListRow';
import { RadioRow } from '@/ui/rows/RadioRow';
import { SafetyRow } from '@/ui/rows/SafetyRow';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { Switch } from '@/ui/rows/Switch';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { useTheme } from '@/ui/theme';

import { Gallery, Group, Status, useL, Wrap } from './frame';
import { useFlagFor } from './use-flag-for';

const nothing = () => undefined;

export function Components() {
  const [notify, setNotify] = useState(true);
  return (
    <Gallery title={['اجزای طراحی', 'Components']} languageIcon={SparkleIcon}>
      <Headers />
      <Buttons />
      <Links />
      <IconButtons />
      <Choices notify={notify} onNotify={setNotify} />
      <Pills />
      <Rows notify={notify} onNotify={setNotify} />
    </Gallery>
  );
}

function Headers() {
  const l = useL();
  const { c } = useTheme();
  const history = l('تاریخچه', 'History');
  return (
    <Group label={['سربرگ‌ها', 'Headers']}>
      <View style={[styles.panel, { backgroundColor: c.raised }]}>
        <TabRootHeader
          trailing={
            <>
              <IconButton
                icon={BellIcon}
                glyph={24}
                label={l('اعلان‌ها', 'Notifications')}
                onPress={nothing}
              />
              <IconButton
                icon={SlidersHorizontalIcon}
                hang="end"
                label={l('فیلترها', 'Filters')}
                onPress={nothing}
              />
            </>
          }
        />
        <PushedHeader
          title={history}
          onBack={nothing}
          end={<IconButton icon={ClockCounterClockwiseIcon} hang="end" label={history} onPress={nothing} />}
        />
        <SheetTop title={l('عنوان برگه', 'Sheet title')} />
        <SheetTop
          title={l('با دکمه‌ی بستن', 'With a close button')}
          close={
            <IconButton icon={XIcon} glyph={16} hang="end" label={l('بستن', 'Close')} onPress={nothing} />
          }
        />
      </View>
    </Group>
  );
}

const BUSY_MS = 60_000;

function Buttons() {
  const l = useL();
  const [taps, setTaps] = useState(0);
  const [busy, startBusy] = useFlagFor(BUSY_MS);
  return (
    <Group label={['دکمه‌ها', 'Buttons']}>
      <Button label={l('ادامه', 'Continue')} onPress={() => setTaps(taps + 1)} />
      <Status>{`tapped ${taps}`}</Status>
      <Button
        size={48}
        icon={PhoneIcon}
        label={l('ادامه با شماره', 'Continue with phone')}
        loading={busy}
        onPress={startBusy}
      />
      <Button kind="ink" label={l('سلام کن', 'Say hello')} onPress={nothing} />
      <Button kind="outline" label={l('اول یه نگاه بندازم', 'Look around first')} onPress={nothing} />
      <Button kind="brick" label={l('مسدود کن', 'Block')} onPress={nothing} />
      <View style={styles.pair}>
        <Button kind="outline" size={48} width="flex" label={l('فعلاً نه', 'Not now')} onPress={nothing} />
        <Button
          size={48}
          width="flex"
          icon={SparkleIcon}
          label={l('علاقه دارم', 'I’m interested')}
          onPress={nothing}
        />
      </View>
      <Button kind="neutral" size={48} label={l('در انتظار', 'Pending')} onPress={nothing} />
      <Button disabled label={l('ارسال دوباره', 'Resend')} onPress={nothing} />
      <Button icon={CameraIcon} label={l('شروع کن', 'Start')} onPress={nothing} />
      <Wrap>
        <Button
          kind="outline"
          size={44}
          labelSize={14.5}
          label={l('دوباره', 'Try again')}
          onPress={nothing}
        />
        <Button kind="ink" size={44} label={l('ویرایش', 'Edit')} onPress={nothing} />
        <Button kind="outline" size={44} rowAction label={l('پاسخ', 'Reply')} onPress={nothing} />
        <Button kind="ink" size={36} label={l('وصل کن', 'Connect')} onPress={nothing} />
        <Button kind="outline" size={36} label={l('قطع کن', 'Disconnect')} onPress={nothing} />
      </Wrap>
    </Group>
  );
}

function Links() {
  const l = useL();
  return (
    <Group label={['پیوندها', 'Links']}>
      <View style={styles.centred}>
        <TextLink label={l('الان نه', 'Not now')} onPress={nothing} />
        <TextLink
          kind="underlined"
          label={l('با ایمیل ادامه بده', 'Continue with email')}
          onPress={nothing}
        />
        <TextLink kind="why" label={l('چرا می‌پرسیم؟', 'Why we ask')} onPress={nothing} />
        <TextLink kind="skip" label={l('رد کردن این مرحله', 'Skip this step')} onPress={nothing} />
        <TextLink kind="quiet" label={l('دیگه یادآوری نکن', 'Don’t remind me')} onPress={nothing} />
      </View>
    </Group>
  );
}

function IconButtons() {
  const { c } = useTheme();
  return (
    <Group label={['دکمه‌های آیکونی', 'Icon buttons']}>
      <View style={[styles.well, { backgroundColor: c.well }]}>
        <Wrap>
          <IconButton icon={FlagIcon} label="flag" onPress={nothing} />
          <IconButton variant="onPhoto" icon={SparkleIcon} label="interest" onPress={nothing} />
          <IconButton variant="close" icon={XIcon} label="close" onPress={nothing} />
          <IconButton variant="fill" icon={SparkleIcon} color="fg2" label="interest" onPress={nothing} />
          <IconButton variant="raised" icon={StarIcon} label="map" onPress={nothing} />
          <IconButton variant="outline" size={46} icon={PhoneIcon} label="call" onPress={nothing} />
        </Wrap>
      </View>
    </Group>
  );
}

interface NotifyProps {
  notify: boolean;
  onNotify: (on: boolean) => void;
}

function Choices({ notify, onNotify }: NotifyProps) {
  const l = useL();
  const [small, setSmall] = useState(false);
  const [verifiedOnly, setVerifiedOnly] = useState(true);
  const [language, setLanguage] = useState('fa');
  const radio = (value: string) => ({ selected: language === value, onPress: () => setLanguage(value) });

  const [picked, setPicked] = useState(['hiking']);
  const flip = (key: string) => ({
    selected: picked.includes(key),
    onPress: () => setPicked(picked.includes(key) ? picked.filter((one) => one !== key) : [...picked, key]),
  });

  return (
    <Group label={['کلیدها و انتخاب', 'Switches and choices']}>
      <Wrap gap={16}>
        <Switch label="large" value={notify} onValueChange={onNotify} />
        <Switch label="small" value={small} onValueChange={setSmall} />
        <Switch label="verified only" value={verifiedOnly} onValueChange={setVerifiedOnly} />
        <Switch label="disabled" value={false} disabled onValueChange={nothing} />
      </Wrap>
      <GroupedCard>
        <RadioRow label={l('فارسی', 'Persian')} {...radio('fa')} />
        <RadioRow label={l('انگلیسی', 'English')} {...radio('en')} />
        <RadioRow
          label={l('سیستم', 'System')}
          sub={l('مثل گوشی', 'Follows the phone')}
          {...radio('system')}
        />
      </GroupedCard>
      <Wrap>
        <Chip icon={HeartIcon} label={l('کوه‌نوردی', 'Hiking')} {...flip('hiking')} />
        <Chip label={l('سینما', 'Cinema')} {...flip('cinema')} />
        <Chip kind="preference" role="radio" label={l('زن', 'Women')} {...flip('women')} />
        <Chip kind="tint" label={l('گربه', 'Cat')} {...flip('cat')} />
        <Chip
          kind="suggestion"
          role="button"
          label={l('سلام! روزت چطوره؟', 'Hi! How’s your day?')}
          onPress={nothing}
        />
      </Wrap>
    </Group>
  );
}

function Pills() {
  const l = useL();
  return (
    <Group label={['برچسب‌ها و نشان‌ها', 'Pills and badges']}>
      <Wrap>
        <StatusPill kind="status" label={l('مجرد', 'Single')} />
        <StatusPill kind="pending" label={l('در حال بررسی', 'Under review')} />
        <StatusPill kind="verified" label={l('تأییدشده', 'Verified')} />
        <StatusPill kind="icon" icon={CakeIcon} label={l('تولدشه', 'Birthday today')} />
        <StatusPill kind="yourTurn" label={l('نوبت توئه', 'Your turn')} />
      </Wrap>
      <Wrap>
        <ValuePill label={l('کارشناسی', 'Bachelor’s')} />
        <ValuePill kind="soft" label={l('۱۷۵ سانتی‌متر', '175 cm')} />
        <ValuePill kind="outline" label={l('غیرسیگاری', 'Non-smoker')} />
        <ValuePill kind="hidden" label={l('مخفی', 'Hidden')} />
      </Wrap>
      <Wrap gap={12}>
        {[14, 17, 18, 26].map((size) => (
          <VerifiedBadge key={size} size={size} />
        ))}
        {[14, 20, 22].map((size) => (
          <PendingRing key={size} size={size} />
        ))}
      </Wrap>
    </Group>
  );
}

function Rows({ notify, onNotify }: NotifyProps) {
  const l = useL();
  return (
    <Group label={['ردیف‌ها', 'Rows']}>
      <GroupedCard>
        <SettingsRow label={l('زبان', 'Language')} value={l('فارسی', 'Persian')} onPress={nothing} />
        <SettingsRow label={l('ظاهر', 'Appearance')} value={l('سیستم', 'System')} onPress={nothing} />
        <SettingsRow destructive label={l('خروج', 'Log out')} onPress={nothing} />
      </GroupedCard>
      <GroupedCard style={styles.inset}>
        <ListRow
          set
          icon={GraduationCapIcon}
          label={l('تحصیلات', 'Education')}
          trailing={<ValuePill label={l('کارشناسی', 'Bachelor’s')} />}
          onPress={nothing}
        />
        <ListRow
          icon={StarIcon}
          label={l('ورزش', 'Exercise')}
          sub={l('هنوز انتخاب نشده', 'Not chosen yet')}
          onPress={nothing}
        />
        <SwitchRow
          icon={BellIcon}
          label={l('اعلان‌ها', 'Notifications')}
          sub={l('وقتی کسی علاقه نشون می‌ده', 'When someone is interested')}
          value={notify}
          onValueChange={onNotify}
        />
      </GroupedCard>
      <SafetyRow
        priority
        glyph={<Icon as={ShieldCheckIcon} size={22} />}
        title={l('قبل از اولین قرار', 'Before a first date')}
        sub={l('چند نکته‌ی ساده', 'A few simple tips')}
        onPress={nothing}
      />
      <SafetyRow
        glyph={<Icon as={FlagIcon} size={22} />}
        title={l('گزارش‌های من', 'My reports')}
        sub={l('وضعیت هر گزارش', 'Where each one stands')}
        onPress={nothing}
      />
    </Group>
  );
}

const styles = StyleSheet.create({
  panel: { gap: 14, padding: 16, borderRadius: 18 },
  pair: { flexDirection: 'row', gap: 10 },
  centred: { alignItems: 'center' },
  well: { padding: 12, borderRadius: 16 },
  inset: { paddingHorizontal: 14 },
});
