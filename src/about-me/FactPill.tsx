import type { StyleProp, ViewStyle } from 'react-native';

import { ValuePill } from '@/ui/atoms/ValuePill';

import { CountryIcon } from './CountryIcon';

interface FactPillProps {
  value: string;
  country: string | null;
  style?: StyleProp<ViewStyle>;
}

/** The member's answer, after its flag where it is a country. */
export const FactPill = ({ value, country, style }: FactPillProps) => (
  <ValuePill label={value} lead={country && <CountryIcon code={country} size={19} />} style={style} />
);
