import type { ReactNode } from 'react';
import { View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import type { GlyphComponent } from '@/ui/Icon';
import { useLargeText } from '@/ui/use-large-text';

import { Grid } from '../Grid';
import { choiceText } from '../value-texts';

import { ChoiceTile, type ChoiceKind } from './ChoiceTile';

interface ChoiceGridProps<Value> {
  /** Names the family of the answers' texts. */
  group: 'alcohol' | 'exercise' | 'education' | 'religion' | 'smoking' | 'body';
  kind: ChoiceKind;
  columns: number;
  values: readonly Value[];
  iconOf: (value: Value) => GlyphComponent | undefined;
  chosen: string | null;
  onChoose: (value: Value) => void;
  /** A further answer under the grid. */
  children?: ReactNode;
}

/** In these a long word just fits. */
const NARROW: readonly ChoiceKind[] = ['edu', 'body', 'row'];

/** The answers to one question, as a grid of tiles. */
export function ChoiceGrid<Value extends string>({
  group,
  kind,
  columns,
  values,
  iconOf,
  chosen,
  onChoose,
  children,
}: ChoiceGridProps<Value>) {
  const { t, lang } = useI18n();
  const fewer = useLargeText(1) && NARROW.includes(kind);
  return (
    <View
      accessibilityRole="radiogroup"
      accessibilityLabel={t(group === 'body' ? 'about.body.title' : `about.label.${group}`)}
      style={{ gap: 8 }}
    >
      <Grid
        items={values}
        columns={fewer ? columns - 1 : columns}
        render={(value) => (
          <ChoiceTile
            kind={kind}
            icon={iconOf(value)}
            label={choiceText(lang, group, value)}
            selected={value === chosen}
            onPress={() => onChoose(value)}
            testID={`about-${group}-${value}`}
          />
        )}
      />
      {children}
    </View>
  );
}
