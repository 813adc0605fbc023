import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ltr } from '@/i18n/bidi';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { OtpInput, type OtpStatus } from '@/ui/fields/OtpInput';
import { SearchField } from '@/ui/fields/SearchField';
import { TextField } from '@/ui/fields/TextField';
import { Txt } from '@/ui/Txt';

import { Gallery, Group, useL } from './frame';

export function Inputs() {
  return (
    <Gallery title={['ورودی‌ها', 'Inputs']}>
      <PhoneField />
      <MailAndName />
      <SearchAndNote />
      <Code />
    </Gallery>
  );
}

function PhoneField() {
  const l = useL();
  const [phone, setPhone] = useState('');
  const [failing, setFailing] = useState(false);
  return (
    <Group label={['شماره (همیشه چپ‌به‌راست)', 'Phone (always left-to-right)']}>
      <TextField
        label={l('شماره‌ی موبایل', 'Mobile number')}
        prefix="+98"
        ltr
        tabular
        keyboardType="phone-pad"
        autoComplete="tel"
        placeholder="912 345 6789"
        value={phone}
        onChangeText={setPhone}
        reassurance={l('شماره‌ت رو به هیچ‌کس نشون نمی‌دیم.', 'We never show your number to anyone.')}
        error={
          failing
            ? l(
                'این شماره درست نیست. یه بار دیگه نگاش کن.',
                'That number doesn’t look right. Check it once more.',
              )
            : undefined
        }
        testID="phone"
      />
      <Button
        kind="outline"
        size={44}
        align="start"
        label={failing ? l('بدون خطا', 'Clear error') : l('نشون دادن خطا', 'Show error')}
        onPress={() => setFailing(!failing)}
      />
    </Group>
  );
}

function MailAndName() {
  const l = useL();
  const [mail, setMail] = useState('');
  const [name, setName] = useState('');
  return (
    <Group label={['ایمیل و نام', 'Email and name']}>
      <TextField
        label={l('ایمیل', 'Email')}
        ltr
        keyboardType="email-address"
        autoCapitalize="none"
        placeholder="sara@example.com"
        value={mail}
        onChangeText={setMail}
      />
      <TextField
        label={l('اسم کوچیک', 'First name')}
        placeholder={l('مثلاً سارا', 'Sara, for example')}
        value={name}
        onChangeText={setName}
      />
    </Group>
  );
}

function SearchAndNote() {
  const l = useL();
  const [query, setQuery] = useState('');
  const [note, setNote] = useState('');
  return (
    <Group label={['جست‌وجو و یادداشت', 'Search and note']}>
      <SearchField
        placeholder={l('جست‌وجوی کشور', 'Search countries')}
        value={query}
        onChangeText={setQuery}
        testID="search"
      />
      <NoteField
        label={l('جزئیات', 'Details')}
        placeholder={l('اگه دوست داری، بیشتر بگو…', 'If you like, tell us more…')}
        maxLength={120}
        value={note}
        onChangeText={setNote}
        testID="note"
      />
    </Group>
  );
}

function Code() {
  const l = useL();
  const [code, setCode] = useState('');
  const [status, setStatus] = useState<OtpStatus>('idle');
  const reset = () => {
    setCode('');
    setStatus('idle');
  };
  return (
    <Group label={['کد تأیید', 'One-time code']}>
      <OtpInput value={code} onChange={setCode} status={status} testID="otp" />
      <Txt v="meta" color="fg3" align="center" testID="otp-status">
        {ltr(`code ${code || '-'} · ${status}`)}
      </Txt>
      <View style={styles.answers}>
        <Button kind="ink" size={36} label={l('بررسی', 'Verify')} onPress={() => setStatus('verifying')} />
        <Button kind="ink" size={36} label={l('درست', 'Right')} onPress={() => setStatus('success')} />
        <Button kind="outline" size={36} label={l('اشتباه', 'Wrong')} onPress={() => setStatus('error')} />
        <Button kind="outline" size={36} label={l('از نو', 'Reset')} onPress={reset} />
      </View>
    </Group>
  );
}

const styles = StyleSheet.create({
  answers: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'center', gap: 8 },
});
