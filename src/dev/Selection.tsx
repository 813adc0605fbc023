import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BriefcaseIcon } from 'phosphor-react-native/src/icons/Briefcase';
import { CatIcon } from 'phosphor-react-native/src/icons/Cat';
import { CodeIcon } from 'phosphor-react-native/src/icons/Code';
import { FilmSlateIcon } from 'phosphor-react-native/src/icons/FilmSlate';
import { FlaskIcon } from 'phosphor-react-native/src/icons/Flask';
import { GameControllerIcon } from 'phosphor-react-native/src/icons/GameController';
import { GenderFemaleIcon } from 'phosphor-react-native/src/icons/GenderFemale';
import { GenderMaleIcon } from 'phosphor-react-native/src/icons/GenderMale';
import { HandsPrayingIcon } from 'phosphor-react-native/src/icons/HandsPraying';
import { MusicNotesIcon } from 'phosphor-react-native/src/icons/MusicNotes';
import { PathIcon } from 'phosphor-react-native/src/icons/Path';
import { PersonSimpleRunIcon } from 'phosphor-react-native/src/icons/PersonSimpleRun';
import { PersonSimpleWalkIcon } from 'phosphor-react-native/src/icons/PersonSimpleWalk';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { StethoscopeIcon } from 'phosphor-react-native/src/icons/Stethoscope';
import { UsersThreeIcon } from 'phosphor-react-native/src/icons/UsersThree';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CardRadio } from '@/ui/choice/CardRadio';
import { CircleOption } from '@/ui/choice/CircleOption';
import { CompletenessDots } from '@/ui/choice/CompletenessDots';
import { DotStepper } from '@/ui/choice/DotStepper';
import { Segmented } from '@/ui/choice/Segmented';
import { Tile } from '@/ui/choice/Tile';
import { TwoTabs } from '@/ui/choice/TwoTabs';
import { UnderlineTabs } from '@/ui/choice/UnderlineTabs';
import { Button } from '@/ui/controls/Button';
import { lineGlyph } from '@/ui/Icon';

import { Gallery, Group, Status, useL, Wrap } from './frame';

export function Selection() {
  return (
    <Gallery title={['انتخاب‌ها', 'Selection']}>
      <CardRadios />
      <JobTiles />
      <InterestTiles />
      <OptionTiles />
      <Circles />
      <Tabs />
      <Steps />
    </Gallery>
  );
}

/** One of several, known by its place. */
function useOne(first: number) {
  const [index, setIndex] = useState(first);
  return (i: number) => ({ selected: i === index, onPress: () => setIndex(i) });
}

function CardRadios() {
  const l = useL();
  const one = useOne(0);
  return (
    <Group label={['کارت رادیویی', 'Card radio']}>
      <CardRadio
        {...one(0)}
        icon={PathIcon}
        title={l('رابطه‌ی جدی', 'Something long-term')}
        sub={l('دنبال یه آدم برای مدت طولانی', 'Looking for one person, for the long run')}
      />
      <CardRadio
        {...one(1)}
        icon={UsersThreeIcon}
        title={l('آشنایی و دوستی', 'Getting to know people')}
        sub={l('اول آشنایی، بعد ببینیم', 'Meet first, then see')}
      />
      <CardRadio {...one(2)} icon={QuestionIcon} title={l('مطمئن نیستم', 'Not sure yet')} />
    </Group>
  );
}

const JOBS = [
  [lineGlyph(CodeIcon), 'برنامه‌نویسی', 'Software'],
  [StethoscopeIcon, 'پزشکی', 'Medicine'],
  [FlaskIcon, 'پژوهش', 'Research'],
  [BriefcaseIcon, 'کسب‌وکار', 'Business'],
] as const;

function JobTiles() {
  const l = useL();
  const one = useOne(1);
  return (
    <Group label={['کاشی شغل (یکی)', 'Job tiles (one)']}>
      <View style={styles.row}>
        {JOBS.map(([icon, fa, en], i) => (
          <Tile key={en} {...one(i)} icon={icon} label={l(fa, en)} style={styles.share} />
        ))}
      </View>
    </Group>
  );
}

const INTERESTS = [
  [MusicNotesIcon, 'موسیقی', 'Music'],
  [FilmSlateIcon, 'فیلم', 'Film'],
  [GameControllerIcon, 'بازی', 'Games'],
  [CatIcon, 'حیوانات', 'Animals'],
] as const;

function InterestTiles() {
  const l = useL();
  const [counts, setCounts] = useState([2, 0, 0, 0]);
  return (
    <Group label={['کاشی علاقه (چندتایی)', 'Interest tiles (many)']}>
      <View style={styles.row}>
        {INTERESTS.map(([icon, fa, en], i) => (
          <Tile
            key={en}
            kind="interest"
            role="checkbox"
            icon={icon}
            label={l(fa, en)}
            count={counts[i]}
            selected={counts[i] > 0}
            onPress={() => setCounts(counts.map((count, at) => (at === i ? (count + 1) % 6 : count)))}
            style={styles.share}
          />
        ))}
      </View>
    </Group>
  );
}

const OPTIONS = [
  [BarbellIcon, 'هر روز', 'Every day'],
  [PersonSimpleRunIcon, 'چند بار در هفته', 'A few times a week'],
  [PersonSimpleWalkIcon, 'گاهی', 'Sometimes'],
  [HandsPrayingIcon, 'ترجیح می‌دم نگم', 'Rather not say'],
] as const;

function OptionTiles() {
  const l = useL();
  const one = useOne(0);
  return (
    <Group label={['کاشی گزینه ۲×۲', 'Option tiles 2×2']}>
      <View style={styles.grid}>
        {OPTIONS.map(([icon, fa, en], i) => (
          <Tile key={en} kind="option" {...one(i)} icon={icon} label={l(fa, en)} style={styles.half} />
        ))}
      </View>
    </Group>
  );
}

const Female = lineGlyph(GenderFemaleIcon);
const Male = lineGlyph(GenderMaleIcon);

function Circles() {
  const l = useL();
  const one = useOne(0);
  return (
    <Group label={['دایره‌ها', 'Circle options']}>
      <View style={styles.circles}>
        <CircleOption {...one(0)} size={44} icon={Female} label={l('زن', 'Women')} />
        <CircleOption {...one(1)} size={46} icon={Male} label={l('مرد', 'Men')} />
        <CircleOption {...one(2)} size={50} icon={UsersThreeIcon} label={l('همه', 'Everyone')} />
      </View>
    </Group>
  );
}

function Tabs() {
  const l = useL();
  const [unit, setUnit] = useState('cm');
  const [mode, setMode] = useState('edit');
  const [tab, setTab] = useState('a');
  return (
    <Group label={['سوییچ واحد و زبانه‌ها', 'Segmented and tabs']}>
      <Segmented
        label={l('واحد', 'Unit')}
        value={unit}
        onChange={setUnit}
        options={[
          { value: 'cm', label: l('سانتی‌متر', 'cm') },
          { value: 'ft', label: l('فوت و اینچ', 'ft · in') },
        ]}
      />
      <TwoTabs
        value={mode}
        onChange={setMode}
        options={[
          { value: 'edit', label: l('ویرایش', 'Edit') },
          { value: 'preview', label: l('پیش‌نمایش', 'Preview') },
        ]}
      />
      <UnderlineTabs
        value={tab}
        onChange={setTab}
        options={[
          { value: 'a', label: l('ابرازِ تمایل', 'Interested') },
          { value: 'b', label: l('فعلاً نه', 'Not now') },
          { value: 'c', label: l('هم‌شهری', 'Same city') },
          { value: 'd', label: l('اخیر', 'Recent') },
        ]}
      />
      <Status>{`tab ${tab}`}</Status>
    </Group>
  );
}

const STEPS = 11;

function Steps() {
  const l = useL();
  const [step, setStep] = useState(3);
  return (
    <Group label={['مرحله‌ها و کامل بودن', 'Stepper and completeness']}>
      <DotStepper total={STEPS} current={step} skipped={[1]} />
      <Wrap>
        <Button
          kind="outline"
          size={44}
          label={l('قبلی', 'Back')}
          onPress={() => setStep(Math.max(0, step - 1))}
        />
        <Button
          kind="ink"
          size={44}
          label={l('بعدی', 'Next')}
          onPress={() => setStep(Math.min(STEPS - 1, step + 1))}
        />
        <Status>{`step ${step + 1}`}</Status>
      </Wrap>
      <CompletenessDots done={5} total={7} label={l('۵ از ۷ بخش کامل', '5 of 7 parts complete')} />
    </Group>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: 8 },
  share: { flex: 1, paddingHorizontal: 4 },
  grid: { flexDirection: 'row', flexWrap: 'wrap', justifyContent: 'space-between', rowGap: 10 },
  half: { width: '48.5%' },
  circles: { flexDirection: 'row', justifyContent: 'center', alignItems: 'flex-end', gap: 24 },
});
