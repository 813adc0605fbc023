import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import Animated from 'react-native-reanimated';

import { isBlankQuery } from '@/core/search-fold';
import { track } from '@/core/telemetry/analytics';
import { ltr } from '@/i18n/bidi';
import { useI18n } from '@/i18n/use-i18n';
import { usePointsSummary } from '@/rewards/points-api';
import { isRestricted, useBootState } from '@/shell/boot-state';
import { Button } from '@/ui/controls/Button';
import { SearchField } from '@/ui/fields/SearchField';
import { DG } from '@/ui/glyphs/glyphs';
import { fadeIn, riseItem, useRm } from '@/ui/motion';
import { FormScreen } from '@/ui/page-scaffolds';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { EmptyState } from '@/ui/states/EmptyState';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import { FaqRow } from './FaqRow';
import { COMMON_HELP, helpIndex, pointsHref, searchHelp, type HelpEntry } from './help-index';
import { useReceipt } from './receipts';
import { SearchEmptyScene } from './SearchEmptyScene';
import { SentBanner } from './SentBanner';
import { readErrorRef, readText } from './ticket-start';
import { TicketsRow } from './TicketsRow';
import { useMemberHere } from './use-member-here';

const QUERY_MAX = 100;
const QUOTE_MAX = 140;

/** The text that the address brings, and what is typed since. A later address with a text replaces it. */
function useQueryText(): [string, (text: string) => void] {
  const given = readText(useLocalSearchParams().q).slice(0, QUERY_MAX);
  const [seen, setSeen] = useState(given);
  const [query, setQuery] = useState(given);
  if (given !== seen) {
    setSeen(given);
    if (given) setQuery(given);
  }
  return [query, setQuery];
}

/**
 * Whoever comes here is in trouble already: signed out, restricted, or above a start that failed. Nothing on this
 * screen waits for the service.
 */
export function Help() {
  const { t, lang } = useI18n();
  const rm = useRm();
  const ref = readErrorRef(useLocalSearchParams().ref);
  const memberHere = useMemberHere();
  const restricted = useBootState(isRestricted);
  const inside = memberHere && !restricted;
  const points = usePointsSummary(inside).data?.enabled === true && inside;
  const receipt = useReceipt('visitor');
  const [query, setQuery] = useQueryText();
  const [openKey, setOpenKey] = useState<string | null>(null);

  // The keyboard leaves a few lines: room for what was found, or for the one way on.
  const typing = useKeyboardHeight() > 0;
  const browsing = isBlankQuery(query);
  const found = browsing ? COMMON_HELP : searchHelp(helpIndex({ points }), query, lang);

  const openTickets = () => router.push('/help/tickets');
  const newTicket = (params: Record<string, string>) =>
    router.push({ pathname: '/help/tickets/new', params: { ...params, ...(ref && { ref }) } });

  function press({ kind, key, faqKey }: HelpEntry) {
    const closes = openKey === key;
    if (!closes) track('faq_open', { q: kind === 'points' ? faqKey : key });
    if (kind === 'points') router.push(pointsHref(key));
    else setOpenKey(closes ? null : key);
  }
  function ask(entry: HelpEntry) {
    track('faq_ask_tap');
    newTicket({
      source: 'faq',
      faqKey: entry.faqKey,
      q: t(entry.question),
      ...(entry.kind === 'help' && { topic: entry.topic }),
    });
  }

  const questions = (
    <GroupedCard>
      {found.map((entry) => (
        <FaqRow
          key={entry.faqKey}
          entry={entry}
          query={browsing ? undefined : query}
          open={openKey === entry.key}
          onPress={() => press(entry)}
          onAsk={() => ask(entry)}
        />
      ))}
    </GroupedCard>
  );

  return (
    <FormScreen
      title={t('j7.help.title')}
      testID="help"
      footer={
        (browsing ? !typing : !found.length) && (
          <>
            <Button
              label={t('j7.help.newTicket')}
              onPress={() => newTicket({ source: 'help' })}
              testID="help-new"
            />
            {memberHere && !typing && (
              <Button
                kind="outline"
                size={48}
                icon={DG.ticket}
                label={t('j7.help.myTickets')}
                onPress={openTickets}
                testID="help-my-tickets"
              />
            )}
          </>
        )
      }
    >
      {receipt && (
        <SentBanner
          key={receipt.ref}
          text={t('j7.u.help.sentPublic', {
            ref: receipt.ref,
            hours: receipt.slaHours,
            contact: ltr(receipt.contact.replaceAll(' ', '\u00a0')),
          })}
        />
      )}
      <SearchField
        value={query}
        onChangeText={setQuery}
        placeholder={t('j7.help.search')}
        clearLabel={t('j7.u.help.clear')}
        helper={browsing ? undefined : t('j7.help.searchHint')}
        maxLength={QUERY_MAX}
        testID="help-search"
      />
      {browsing && (
        <>
          {memberHere && <TicketsRow onPress={openTickets} />}
          <Animated.View entering={riseItem(rm, 1)} style={{ gap: 8 }}>
            <GroupLabel>{t('j7.help.common')}</GroupLabel>
            {questions}
          </Animated.View>
        </>
      )}
      {!browsing && found.length > 0 && (
        <Animated.View entering={fadeIn(rm)} style={{ gap: 12 }}>
          {questions}
          <Button
            kind="outline"
            label={t('j7.help.notFound')}
            onPress={() => newTicket({ source: 'help', q: query.trim().slice(0, QUOTE_MAX) })}
            testID="help-not-found"
          />
        </Animated.View>
      )}
      {!found.length && (
        <Animated.View entering={fadeIn(rm)} style={{ marginTop: 8 }}>
          {typing ? (
            <Txt align="center">{t('j7.help.empty')}</Txt>
          ) : (
            <EmptyState
              message={t('j7.help.empty')}
              illustration={<SearchEmptyScene />}
              testID="help-empty"
            />
          )}
        </Animated.View>
      )}
    </FormScreen>
  );
}
