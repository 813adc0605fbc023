import { View } from 'react-native';

import type { City } from '@/core/wire/location';
import { useI18n } from '@/i18n/use-i18n';
import { ArcLoader } from '@/ui/controls/loaders';
import { Dg } from '@/ui/glyphs/glyphs';
import { Pressed } from '@/ui/rows/Pressed';
import { RowText } from '@/ui/rows/RowText';
import { SearchError } from '@/ui/search/SearchError';
import { Txt } from '@/ui/Txt';

import { firstLoadState } from '../first-load';
import { cityMatches, useCities, useCitySearch } from './cities';

interface CityMatchesProps {
  text: string;
  limit: number;
  /** With its name in the language of the app. */
  onPick: (city: City, name: string) => void;
}

/** The best few cities for what the member has typed. */
export function CityMatches({ text, limit, onPick }: CityMatchesProps) {
  const { t, lang } = useI18n();
  const all = useCities();
  const search = useCitySearch(text);
  const cities = cityMatches(all.data, search.data, text, limit);
  if (!cities.length) {
    if (!text.trim()) return null;
    if (all.isFetching || search.isFetching) return <ArcLoader size={20} />;
    if (all.isSuccess) return <Txt color="fg2">{t('j3.city.noMatch')}</Txt>;
    const offline = firstLoadState(all) === 'network';
    return <SearchError offline={offline} onRetry={() => void all.refetch()} testID="city-error" />;
  }
  return (
    <View>
      {cities.map((city, i) => {
        const name = (lang === 'en' && city.nameEn) || city.name;
        return (
          <Pressed
            key={city.id}
            minHeight={52}
            pad={[4, 8]}
            last={i === cities.length - 1}
            label={name}
            onPress={() => onPick(city, name)}
            testID={`city-${city.id}`}
          >
            <Dg name="pin" size={20} color="fg2" />
            <RowText label={name} sub={city.province} />
          </Pressed>
        );
      })}
    </View>
  );
}
