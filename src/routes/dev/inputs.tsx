import { useLocalSearchParams } from 'expo-router';
import { BellIcon } from 'phosphor-react-native/src/icons/Bell';
import { GraduationCapIcon } from 'phosphor-react-native/src/icons/GraduationCap';
import { StarIcon } from 'phosphor-react-native/src/icons/Star';
import { useRef, useState } from 'react';
import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { ValuePill } from '@/ui/atoms/ValuePill';
import { CardRadio } from '@/ui/choice/CardRadio';
import { CircleOption } from '@/ui/choice/CircleOption';
import { CompletenessDots } from '@/ui/choice/CompletenessDots';
import { DotStepper } from '@/ui/choice/DotStepper';
import { Segmented } from '@/ui/choice/Segmented';
import { Tile, type TileKind } from '@/ui/choice/Tile';
import { TwoTabs } from '@/ui/choice/TwoTabs';
import { UnderlineTabs } from '@/ui/choice/UnderlineTabs';
import { ArcLoader } from '@/ui/controls/loaders';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { OtpInput, type OtpInputHandle, type OtpStatus } from '@/ui/fields/OtpInput';
import { SearchField } from '@/ui/fields/SearchField';
import { TextField } from '@/ui/fields/TextField';
import { DG } from '@/ui/glyphs/glyphs';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { ListRow } from '@/ui/rows/ListRow';
import { ProfileRow } from '@/ui/rows/ProfileRow';
import { RadioRow } from '@/ui/rows/RadioRow';
import { SafetyRow } from '@/ui/rows/SafetyRow';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { Switch } from '@/ui/rows/Switch';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

const kinds: TileKind[] = ['job', 'interest', 'option', 'education', 'religion', 'card'];

export default function Inputs() {
  const { s = 'choice' } = useLocalSearchParams<{ s?: string }>();
  return (
    <Screen scroll gap={20} contentStyle={{ paddingTop: 16 }}>
      {s === 'choice' && <Choice />}
      {s === 'tiles' && <Tiles />}
      {s === 'rows' && <Rows />}
      {s === 'fields' && <Fields />}
      {s === 'otp' && <Otp />}
    </Screen>
  );
}

function useL() {
  const { lang } = useI18n();
  return (en: string, fa: string) => (lang === 'fa' ? fa : en);
}

function Choice() {
  const l = useL();
  const [radio, setRadio] = useState(0);
  const [seg, setSeg] = useState<'a' | 'b'>('a');
  const [seg3, setSeg3] = useState('x');
  const [two, setTwo] = useState('edit');
  const [tab, setTab] = useState('one');
  const [step, setStep] = useState(3);
  const [circle, setCircle] = useState(0);
  return (
    <>
      <CardRadio
        testID="r0"
        title={l('Friendship', 'دوستی')}
        sub={l('New friends near you', 'دوست‌های تازه نزدیک تو')}
        icon={DG.mutual}
        selected={radio === 0}
        onPress={() => setRadio(0)}
      />
      <CardRadio
        testID="r1"
        title={l('A walk and a talk', 'قدم زدن و گفت‌وگو')}
        sub={l('Compact, bare icon, a line that goes on for more than one line', 'فشرده، با نشان بی‌قاب و خطی که بیشتر از یک سطر ادامه پیدا می‌کند')}
        icon={DG.chat}
        bareIcon
        compact
        selected={radio === 1}
        onPress={() => setRadio(1)}
      />
      <CardRadio
        testID="r2"
        title={l('Priority', 'مهم')}
        priority
        selected={radio === 2}
        onPress={() => setRadio(2)}
      />
      <View style={{ flexDirection: 'row', justifyContent: 'space-between', gap: 8 }}>
        <Segmented
          testID="seg"
          label={l('Place', 'جا')}
          options={[
            { value: 'a', label: l('Tehran', 'تهران') },
            { value: 'b', label: l('Abroad', 'خارج') },
          ]}
          value={seg}
          onChange={setSeg}
        />
      </View>
      <Segmented
        testID="seg3"
        width={300}
        label={l('Place', 'جا')}
        options={[
          { value: 'x', label: l('Week', 'هفته') },
          { value: 'y', label: l('Month', 'ماه') },
          { value: 'z', label: l('All time', 'همیشه') },
        ]}
        value={seg3}
        onChange={setSeg3}
      />
      <TwoTabs
        testID="two"
        options={[
          { value: 'edit', label: l('Edit', 'ویرایش') },
          { value: 'preview', label: l('Preview', 'پیش‌نمایش') },
        ]}
        value={two}
        onChange={setTwo}
      />
      <UnderlineTabs
        testID="tabs"
        options={[
          { value: 'one', label: l('Received', 'دریافتی'), testID: 't1' },
          { value: 'two', label: l('Sent', 'فرستاده'), testID: 't2' },
          { value: 'three', label: l('Mutual', 'دوطرفه'), testID: 't3' },
        ]}
        value={tab}
        onChange={setTab}
      />
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 16, alignItems: 'center' }}>
        <Button size={36} kind="outline" label="-" onPress={() => setStep(Math.max(0, step - 1))} testID="back" />
        <DotStepper total={11} current={step} skipped={[1]} />
        <Button size={36} kind="outline" label="+" onPress={() => setStep(Math.min(10, step + 1))} testID="next" />
      </View>
      <CompletenessDots done={5} total={7} label="5 of 7" />
      <View style={{ flexDirection: 'row', justifyContent: 'space-around' }}>
        {([44, 46, 50] as const).map((size, i) => (
          <CircleOption
            key={size}
            size={size}
            icon={[DG.mutual, DG.game, DG.chat][i]}
            label={l('Often', 'زیاد')}
            selected={circle === i}
            onPress={() => setCircle(i)}
            testID={`c${i}`}
          />
        ))}
        <CircleOption size={50} icon={StarIcon} label="x" selected={false} onPress={() => {}} showLabel={false} />
      </View>
    </>
  );
}

function Tiles() {
  const l = useL();
  const [on, setOn] = useState<Record<string, boolean>>({ job0: true, interest0: true, option0: true, education0: true, religion0: true, card0: true });
  return (
    <>
      {kinds.map((kind) => (
        <View key={kind} style={{ flexDirection: 'row', gap: 10 }}>
          {[0, 1, 2].map((i) => (
            <Tile
              key={i}
              kind={kind}
              icon={[GraduationCapIcon, DG.game, StarIcon][i]}
              label={[l('Teacher', 'معلم'), l('Games', 'بازی'), l('Astronomy club', 'باشگاه نجوم')][i]}
              selected={!!on[kind + i]}
              count={kind === 'interest' ? [3, 0, 7][i] : 0}
              onPress={() => setOn({ ...on, [kind + i]: !on[kind + i] })}
              testID={`${kind}${i}`}
              style={{ flex: 1 }}
            />
          ))}
        </View>
      ))}
    </>
  );
}

function Rows() {
  const l = useL();
  const [on, setOn] = useState(true);
  const [off, setOff] = useState(false);
  const [radio, setRadio] = useState(0);
  const no = () => {};
  return (
    <>
      <GroupLabel>{l('Account', 'حساب')}</GroupLabel>
      <GroupedCard>
        <SettingsRow label={l('Language', 'زبان')} value={l('Persian', 'فارسی')} onPress={no} testID="sr" />
        <SettingsRow label={l('A row with a long label in it', 'سطری با برچسب بلند در آن')} value={l('and a rather long value as well', 'و یک مقدار نسبتاً بلند هم کنارش')} onPress={no} />
        <SettingsRow label={l('Log out', 'خروج')} destructive onPress={no} chevron={false} />
        {off && <SettingsRow label="gone" />}
      </GroupedCard>
      <GroupedCard style={{ paddingHorizontal: 14 }}>
        <ProfileRow icon={DG.settings} label={l('Settings', 'تنظیمات')} onPress={no} pill={<ValuePill kind="soft" label={l('New', 'تازه')} />} />
        <ListRow icon={GraduationCapIcon} label={l('Education', 'تحصیلات')} set trailing={<ValuePill label={l("Bachelor's", 'کارشناسی')} />} onPress={no} />
        <ListRow icon={StarIcon} label={l('Exercise', 'ورزش')} sub={l('Not chosen yet', 'هنوز انتخاب نشده')} onPress={no} />
        <SwitchRow icon={BellIcon} label={l('Notifications', 'اعلان‌ها')} sub={l('When someone is interested', 'وقتی کسی علاقه نشان می‌دهد')} value={on} onValueChange={setOn} testID="sw" />
        <SwitchRow label={l('Off', 'خاموش')} value={off} onValueChange={setOff} testID="sw2" />
        <SwitchRow icon={BellIcon} label={l('Disabled', 'غیرفعال')} value onValueChange={setOff} disabled testID="sw3" />
      </GroupedCard>
      <GroupedCard>
        {[0, 1].map((i) => (
          <RadioRow key={i} label={l('System', 'سیستم')} sub={i ? l('Follows the phone', 'مثل گوشی') : undefined} selected={radio === i} onPress={() => setRadio(i)} testID={`rr${i}`} />
        ))}
      </GroupedCard>
      <SafetyRow glyph={<SafetyMark />} title={l('Urgent help', 'کمک فوری')} sub={l('Numbers that answer at any hour', 'شماره‌هایی که همیشه جواب می‌دهند')} priority onPress={no} />
      <SafetyRow glyph={<SafetyMark />} title={l('Urgent help', 'کمک فوری')} onPress={no} />
      <Switch label="glyph" value={on} onValueChange={setOn} knobGlyph={<DG.eye size={12} color="#1C1230" />} />
    </>
  );
}

function Fields() {
  const l = useL();
  const [name, setName] = useState('');
  const [phone, setPhone] = useState('912 345 6789');
  const [error, setError] = useState(false);
  const [q, setQ] = useState('');
  const [note, setNote] = useState('');
  return (
    <>
      <TextField testID="name" label={l('Name', 'نام')} placeholder={l('Your first name', 'نام کوچک تو')} value={name} onChangeText={setName} reassurance={l('Only your first name is shown.', 'فقط نام کوچکت دیده می‌شود.')} error={error ? l('At least two letters', 'دست‌کم دو حرف') : undefined} />
      <TextField testID="phone" label={l('Phone', 'شماره')} prefix="+98" ltr tabular strong keyboardType="phone-pad" value={phone} onChangeText={setPhone} trailing={<ArcLoader size={20} />} />
      <Button size={44} kind="outline" label="error" testID="error" onPress={() => setError(!error)} />
      <SearchField testID="q" placeholder={l('Search people', 'جست‌وجوی آدم‌ها')} helper={l('By name or city', 'با نام یا شهر')} value={q} onChangeText={setQ} />
      <SearchField inSheet placeholder={l('In a sheet', 'در یک برگه')} value={q} onChangeText={setQ} />
      <NoteField testID="note" placeholder={l('Say something kind', 'یک حرف مهربان')} maxLength={200} value={note} onChangeText={setNote} />
      <NoteField testID="note2" counter={false} focusEdge maxLength={200} value={note} onChangeText={setNote} />
    </>
  );
}

function Otp() {
  const [code, setCode] = useState('');
  const [shown, setShown] = useState('');
  const [status, setStatus] = useState<OtpStatus>('idle');
  const ref = useRef<OtpInputHandle>(null);
  return (
    <>
      <OtpInput
        ref={ref}
        testID="otp"
        value={code}
        shown={shown}
        status={status}
        onChange={(next) => {
          setCode(next);
          setShown('');
          setStatus('idle');
        }}
      />
      <Txt align="center">{`code ${code || '-'} · ${status}`}</Txt>
      <View style={{ flexDirection: 'row', justifyContent: 'center', gap: 8 }}>
        <Button size={36} kind="ink" label="Verify" testID="verify" onPress={() => setStatus('verifying')} />
        <Button size={36} kind="ink" label="Right" testID="right" onPress={() => setStatus('success')} />
        <Button size={36} kind="outline" label="Wrong" testID="wrong" onPress={() => {
          setShown(code);
          setCode('');
          setStatus('error');
        }} />
        <Button size={36} kind="outline" label="Focus" testID="focus" onPress={() => ref.current?.focus()} />
      </View>
    </>
  );
}
