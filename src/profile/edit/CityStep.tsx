import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { locationApi, useMyLocation } from '@/core/location-api';
import { chooseCity } from '@/discover/location/location-sharing';
import { cityIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { IconField } from '@/profile-setup/IconField';
import { StepFooter } from '@/profile-setup/wizard/StepFooter';
import { StepShell } from '@/profile-setup/wizard/StepShell';
import { useCommit } from '@/profile-setup/wizard/use-commit';
import { CityMatches } from '@/shell/location/CityMatches';
import { markLocationAsked } from '@/shell/location/location-asked';
import { useUnfinished } from '@/shell/use-unfinished';
import { Chip } from '@/ui/atoms/Chip';
import { DotSpring } from '@/ui/DotSpring';
import { FIELD_RADIUS } from '@/ui/fields/rings';
import { DG } from '@/ui/glyphs/glyphs';
import { TextLink } from '@/ui/links';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

const MAX_MATCHES = 6;

interface Choice {
  id: number;
  name: string;
  /** Found by the phone's position, which must not be replaced by the mere city. */
  found: boolean;
}

/** The member's city, and the way to another one. */
export function CityStep({ commit }: { commit: () => Promise<void> }) {
  const { t, lang } = useI18n();
  const { data: mine, isLoading } = useMyLocation();
  const [manual, setManual] = useState(false);
  const [picked, setPicked] = useUnfinished<Choice | null>('city', null, mine?.cityId);
  const [text, setText] = useState('');

  const held: Choice | undefined =
    manual || picked || !mine?.cityId
      ? undefined
      : { id: mine.cityId, name: cityIn(lang, mine), found: mine.source === 'device' };
  const choice = held ?? picked;

  const { busy, submit } = useCommit(async () => {
    if (!choice) return;
    markLocationAsked();
    // Left as it was, the city says nothing about the phone's position.
    if (picked) await chooseCity(picked.id);
    else if (!choice.found) await locationApi.setCity(choice.id);
    await commit();
  });

  if (isLoading && !manual) return <StepShell compact />;
  return (
    <StepShell
      busy={busy}
      compact
      sub={t('j3.city.sub')}
      testID={held ? 'step-location-filled' : 'step-location-manual'}
      footer={
        <StepFooter
          label={t('j3.save')}
          valid={!!choice}
          busy={busy}
          onPress={submit}
          testID={held && 'city-right'}
        />
      }
    >
      {held ? (
        <HeldCity city={held} onChange={() => setManual(true)} />
      ) : (
        <>
          <IconField
            icon={DG.search}
            inkFocus
            value={text}
            onChangeText={(typed) => {
              // A location that comes late must not take the field away.
              setManual(true);
              setText(typed);
            }}
            placeholder={t('j3.city.search')}
            testID="city-search"
          />
          <CityMatches
            text={text}
            limit={MAX_MATCHES}
            onPick={({ id }, name) => {
              dismissKeyboard();
              setPicked({ id, name, found: false });
              setText('');
            }}
          />
          {picked && <Chip selected label={picked.name} testID="city-chip" style={styles.chip} />}
        </>
      )}
    </StepShell>
  );
}

function HeldCity({ city, onChange }: { city: Choice; onChange: () => void }) {
  const { c } = useTheme();
  const { t } = useI18n();
  return (
    <>
      <View style={[styles.field, { backgroundColor: c.field, borderColor: c.edge }]}>
        <View style={styles.fill}>
          <Txt v="section" testID="city-name">
            {city.name}
          </Txt>
          <Txt v="meta" color="fg3">
            {t(city.found ? 'j3.city.fromLocation' : 'j3.city.typed')}
          </Txt>
        </View>
        <TextLink kind="rowAction" label={t('j3.city.change')} onPress={onChange} testID="city-change" />
      </View>
      <View style={styles.note}>
        <DotSpring size={8} color={c.verified} style={styles.dot} />
        <Txt size={13} lh={22} color="fg2" style={styles.fill}>
          {t('j3.city.note', { city: city.name })}
        </Txt>
      </View>
    </>
  );
}

const styles = StyleSheet.create({
  field: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    padding: 14,
    borderRadius: FIELD_RADIUS,
    borderWidth: 1,
  },
  fill: { flex: 1 },
  note: { flexDirection: 'row', gap: 8 },
  dot: { marginTop: 7 },
  chip: { alignSelf: 'flex-start' },
});
