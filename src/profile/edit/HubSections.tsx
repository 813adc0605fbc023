import { router } from 'expo-router';
import { HeartIcon } from 'phosphor-react-native/src/icons/Heart';
import { PawPrintIcon } from 'phosphor-react-native/src/icons/PawPrint';
import { UserCircleIcon } from 'phosphor-react-native/src/icons/UserCircle';
import { View } from 'react-native';

import { answered, FIELDS } from '@/about-me/fields';
import { SECTION_ICON } from '@/about-me/icons';
import { useSectionValues } from '@/about-me/use-section-values';
import { totRecord } from '@/cards/play/play-api';
import { totChip, totChoices } from '@/cards/play/tot';
import { useMyLocation } from '@/core/location-api';
import { useMemberQuery } from '@/core/member-query';
import {
  firstMissing,
  isDone,
  OPTIONAL_SECTIONS,
  PROFILE_SECTIONS,
  type OptionalSection,
  type Section,
} from '@/core/profile/completeness';
import type { MyProfile } from '@/core/wire/profile';
import { nameIn, useLabels, cityIn } from '@/i18n/labels';
import { dotted, listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { DG } from '@/ui/glyphs/glyphs';
import { stagger } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useStage } from '@/ui/Stage';

import { AnswerCard, MissingCard, NameCard } from './hub-cards';
import { HubRow } from './HubRow';

const OPTIONAL_ICON = {
  relationship: HeartIcon,
  pets: PawPrintIcon,
  places: DG.nearby,
  about: UserCircleIcon,
};

/** All of the profile below its photos. */
export function HubSections({ me, onOpen }: { me: MyProfile; onOpen: (section: Section) => void }) {
  const { t, lang } = useI18n();
  const labels = useLabels();
  const values = useSectionValues(me, cityIn(lang, useMyLocation().data));
  const optional = useOptionalValues(me);
  const missing = firstMissing(me);
  const tot = useMemberQuery(totRecord.query).data?.answers ?? null;
  const chosen = dotted(...totChoices(tot).map((option) => totChip(lang, option)));
  // On a slow line they come later, and move the rows below.
  useStage(!!chosen);

  const rows = [
    // The photos and the answers stand for themselves.
    ...PROFILE_SECTIONS.filter((key) => key !== 'photos' && !(key === 'prompts' && me.prompts.length)).map(
      (key) => ({
        key,
        icon: SECTION_ICON[key],
        title: t(`j3.hub.${key}`),
        value: values[key],
      }),
    ),
    ...OPTIONAL_SECTIONS.map((key) => ({
      key,
      icon: OPTIONAL_ICON[key],
      title: t(`j3.edit.${key}`),
      value: optional[key] || t('j3.hub.empty'),
    })),
  ];

  return (
    <>
      {missing && <MissingCard section={missing} onPress={() => onOpen(missing)} />}
      {me.prompts.map(({ key, answer }) => (
        <PressableScale
          key={key}
          accessibilityLabel={listed(lang, labels.prompt(key), answer)}
          onPress={() => onOpen('prompts')}
          testID={`edit-prompt-${key}`}
        >
          <AnswerCard question={labels.prompt(key)} answer={answer} />
        </PressableScale>
      ))}
      {!!chosen && (
        <PressableScale
          accessibilityLabel={listed(lang, t('j8.tot.label'), chosen)}
          onPress={() => router.push({ pathname: '/games/this-or-that', params: { again: '1' } })}
          testID="edit-tot"
        >
          <AnswerCard question={t('j8.tot.label')} answer={chosen} />
        </PressableScale>
      )}
      <NameCard profile={me.profile} />
      <View>
        {rows.map(({ key, ...row }, index) => (
          <HubRow
            key={key}
            {...row}
            done={isDone[key](me)}
            onPress={() => onOpen(key)}
            delay={stagger(index)}
            last={index === rows.length - 1}
            testID={`edit-row-${key}`}
          />
        ))}
      </View>
    </>
  );
}

function useOptionalValues(me: MyProfile): Record<OptionalSection, string | null> {
  const { lang, digits } = useI18n();
  const labels = useLabels();
  const facts = answered(me.about).length;
  return {
    relationship: labels.relationship(me.relationship),
    pets: dotted(...me.pets.map(labels.pet)),
    places: dotted(...me.places.map((place) => nameIn(lang, place))),
    about: facts ? digits(`${facts} / ${FIELDS.length}`) : null,
  };
}
