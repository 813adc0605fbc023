import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { BIRTH_COUNTRY_UNDISCLOSED } from '@/core/wire/birth-countries';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { TextLink } from '@/ui/links';
import { popIn, useRm } from '@/ui/motion';

import { CountrySheet } from '../CountrySheet';
import { FactPill } from '../FactPill';
import type { PickerProps } from '../field/draft';
import { countryText } from '../value-texts';

/** Without an answer it goes straight to the list. */
export function CountryPicker({ draft: { birthCountry: code }, set }: PickerProps) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const [open, setOpen] = useState(!code);
  const pick = (birthCountry: string) => {
    set({ birthCountry });
    setOpen(false);
  };
  return (
    <>
      {code ? (
        <View style={styles.row}>
          <Animated.View
            key={code}
            entering={popIn(rm, { from: 0.6 })}
            testID="about-country-chip"
            style={styles.shrink}
          >
            <FactPill
              value={countryText(lang, code)}
              country={code === BIRTH_COUNTRY_UNDISCLOSED ? null : code}
              style={styles.pill}
            />
          </Animated.View>
          <TextLink
            kind="rowAction"
            label={t('about.country.change')}
            onPress={() => setOpen(true)}
            testID="about-country-change"
          />
        </View>
      ) : (
        <Button
          kind="outline"
          size={48}
          label={t('about.country.choose')}
          onPress={() => setOpen(true)}
          testID="about-country-open"
        />
      )}
      <CountrySheet open={open} onClose={() => setOpen(false)} selected={code ? [code] : []} onPick={pick} />
    </>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, minHeight: 48 },
  shrink: { flexShrink: 1 },
  pill: { minHeight: 36, gap: 8 },
});
