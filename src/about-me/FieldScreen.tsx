import { useLocalSearchParams } from 'expo-router';

import { useMe } from '@/core/me';
import { Screen } from '@/ui/Screen';
import { Stage } from '@/ui/Stage';

import { AccordionStep } from './field/AccordionStep';
import { DrinksScreen } from './field/DrinksScreen';
import { isField } from './fields';

/** Edits one fact after the other. */
export function FieldScreen() {
  const { field, from } = useLocalSearchParams<{ field: string; from?: string }>();
  const me = useMe().data;
  if (!isField(field) || !me) return <Screen>{null}</Screen>;
  return (
    <Stage shows={field}>
      {field === 'alcohol' ? (
        <DrinksScreen about={me.about} />
      ) : (
        <AccordionStep key={field} start={field} me={me} fromSetup={from === 'setup'} />
      )}
    </Stage>
  );
}
