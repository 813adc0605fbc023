import { AsteriskIcon } from 'phosphor-react-native/src/icons/Asterisk';
import { PlusIcon } from 'phosphor-react-native/src/icons/Plus';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { CountrySheet } from '@/about-me/CountrySheet';
import { useFeed } from '@/core/deck/feed-store';
import { OutlivedError } from '@/core/errors';
import { HEIGHT } from '@/core/wire/about';
import { useI18n } from '@/i18n/use-i18n';
import { filtersApi } from '@/profile-setup/filters-api';
import { Chip } from '@/ui/atoms/Chip';
import { Button } from '@/ui/controls/Button';
import { GrabberRow } from '@/ui/controls/GrabberRow';
import { feedback } from '@/ui/feedback';
import { Dg } from '@/ui/glyphs/glyphs';
import { lineGlyph } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { OutOfReach } from '@/ui/OutOfReach';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { useToast } from '@/ui/overlay/use-toast';
import { RangeSlider } from '@/ui/range/RangeSlider';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';
import { useStillThere } from '@/ui/use-still-there';

import {
  advancedDraftOf,
  chosenCount,
  heightBounds,
  LIST_ROWS,
  MAX_COUNTRIES,
  toggleOption,
  type AdvancedDraft,
  type ListRow,
} from './advanced-model';
import { optionsOf } from './advanced-options';
import { FilterRow } from './FilterRow';
import { keptInput, type PreferencesDraft } from './filters-model';
import { useDraft, useOwnFilters } from './use-own-filters';

const AnyGlyph = lineGlyph(AsteriskIcon);

const fieldOf = (row: ListRow) =>
  row === 'birthCountries' ? 'birth_country' : row === 'religions' ? 'religion' : row;

interface FormProps {
  /** What the member changed in the sheet before this one: saved along. */
  unsaved: Partial<PreferencesDraft>;
  onSaved: () => void;
}

interface AdvancedPreferencesSheetProps extends FormProps {
  open: boolean;
  /** The member closes it, with nothing saved. */
  onClose: () => void;
}

/** Filters on the facts that people show. */
export function AdvancedPreferencesSheet({ open, onClose, ...form }: AdvancedPreferencesSheetProps) {
  const { t } = useI18n();
  return (
    <Sheet open={open} onClose={onClose} label={t('about.adv.label')} top={52} testID="about-advanced">
      <GrabberRow />
      <View>
        <Txt v="headerTitle" accessibilityRole="header">
          {t('about.adv.title')}
        </Txt>
        <Txt size={12.5} lh={20} color="fg2">
          {t('about.adv.sub')}
        </Txt>
      </View>
      <Form {...form} />
    </Sheet>
  );
}

function Form({ unsaved, onSaved }: FormProps) {
  const { t } = useI18n();
  const toast = useToast();
  const { filters } = useOwnFilters();
  const stillThere = useStillThere();
  const { busy, run } = useSingleFlight();
  const { draft, change } = useDraft(filters, advancedDraftOf);
  const [expanded, setExpanded] = useState<ListRow | 'height' | null>(null);

  function saved() {
    if (stillThere()) onSaved();
    const { load, askAnew } = useFeed.getState();
    // What comes from the sheet before brings other people at once, as when it is applied there.
    void (Object.keys(unsaved).length ? load() : askAnew());
  }

  function apply() {
    if (!filters) return;
    const failed = (error: unknown) => {
      if (error instanceof OutlivedError) return;
      toast.show({ kind: 'error', text: t('about.field.saveFailed') });
    };
    run(() =>
      filtersApi.save((held, own) => ({ ...keptInput(held, own, unsaved), ...draft })).then(saved, failed),
    );
  }

  const rowProps = (row: ListRow | 'height') => ({
    expanded: expanded === row,
    onPress: () => setExpanded(expanded === row ? null : row),
    testID: `about-adv-row-${row}`,
  });
  const { heightMin: min, heightMax: max } = draft;
  const any = t('about.adv.any');

  return (
    <>
      <SheetScrollView>
        <OutOfReach when={busy}>
          <FilterRow
            {...rowProps('height')}
            field="height"
            summary={min === null || max === null ? any : t('about.adv.range', { min, max })}
          >
            <Heights draft={draft} onChange={change} />
          </FilterRow>
          {LIST_ROWS.map((row) => {
            const n = chosenCount(draft[row]);
            return (
              <FilterRow
                key={row}
                {...rowProps(row)}
                field={fieldOf(row)}
                summary={n ? t('about.adv.chosen', { n }) : any}
              >
                <Choices row={row} draft={draft} onChange={change} />
              </FilterRow>
            );
          })}
          <Txt v="caption" color="fg3" style={styles.weightNote}>
            {t('about.adv.weightNote')}
          </Txt>
        </OutOfReach>
      </SheetScrollView>
      <View style={styles.ways}>
        <Button
          label={t('about.adv.apply')}
          loading={busy}
          disabled={!filters}
          onPress={apply}
          testID="about-adv-apply"
        />
        <TextLink
          label={t('about.adv.reset')}
          onPress={() => change(advancedDraftOf())}
          disabled={busy}
          testID="about-adv-reset"
        />
      </View>
    </>
  );
}

interface EditorProps {
  draft: AdvancedDraft;
  onChange: (part: Partial<AdvancedDraft>) => void;
}

function Heights({ draft, onChange }: EditorProps) {
  const { t } = useI18n();
  const [low, high] = [draft.heightMin ?? HEIGHT.min, draft.heightMax ?? HEIGHT.max];
  return (
    <View style={styles.heights}>
      <View style={styles.bounds}>
        {[low, high].map((cm, end) => (
          <Txt key={end} size={13} weight={600} tabular>
            {t('about.adv.cm', { cm })}
          </Txt>
        ))}
      </View>
      <RangeSlider
        min={HEIGHT.min}
        max={HEIGHT.max}
        low={low}
        high={high}
        labelLow={t('about.adv.minHeight')}
        labelHigh={t('about.adv.maxHeight')}
        onChange={(from, to) => onChange(heightBounds(from, to))}
      />
    </View>
  );
}

function Choices({ row, draft, onChange }: EditorProps & { row: ListRow }) {
  const { t, lang } = useI18n();
  const [countriesOpen, setCountriesOpen] = useState(false);
  const chosen: readonly string[] = draft[row];
  const toggle = (value: string) => onChange({ [row]: toggleOption(chosen, value) });
  const chip = (value: string) => ({ kind: 'choice', testID: `about-adv-${row}-${value}` }) as const;

  return (
    <>
      <View style={styles.chips}>
        <Chip
          {...chip('any')}
          label={t('about.adv.any')}
          icon={AnyGlyph}
          selected={!chosen.length}
          onPress={() => onChange({ [row]: [] })}
        />
        {optionsOf(lang, row, chosen).map(({ value, label, icon }) => (
          <Chip
            key={value}
            {...chip(value)}
            label={label}
            icon={icon}
            selected={chosen.includes(value)}
            onPress={() => {
              feedback('select');
              toggle(value);
            }}
          />
        ))}
        {row === 'birthCountries' && (
          <Chip
            {...chip('more')}
            role="button"
            label={t('about.adv.moreCountries')}
            icon={PlusIcon}
            onPress={() => setCountriesOpen(true)}
          />
        )}
      </View>
      {row === 'religions' && (
        <View style={styles.note}>
          <Dg name="info" size={16} color="fg2" />
          <Txt v="caption" color="fg2" style={styles.fill}>
            {t('about.adv.religionNote')}
          </Txt>
        </View>
      )}
      {row === 'birthCountries' && (
        <CountrySheet
          open={countriesOpen}
          onClose={() => setCountriesOpen(false)}
          selected={chosen}
          title="about.label.birth_country"
          allowUndisclosed={false}
          onPick={(code) => (chosen.includes(code) || chosen.length < MAX_COUNTRIES) && toggle(code)}
        />
      )}
    </>
  );
}

const styles = StyleSheet.create({
  weightNote: { paddingVertical: 12 },
  ways: { gap: 4 },
  heights: { paddingHorizontal: 4 },
  bounds: { flexDirection: 'row', justifyContent: 'space-between' },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  note: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  fill: { flex: 1 },
});
