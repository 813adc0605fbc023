import { useQuery } from '@tanstack/react-query';
import { useLocalSearchParams } from 'expo-router';
import { useRef } from 'react';
import { ScrollView, StyleSheet, View } from 'react-native';

import { NetworkError } from '@/core/errors';
import type { TermsBlock, TermsDocument } from '@/core/wire/registration';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { ArcLoader } from '@/ui/controls/loaders';
import { useErrorCopy } from '@/ui/overlay/error-copy';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';

import { LangScope } from './LangScope';
import { termsQuery } from './terms-api';

export function TermsScreen() {
  const { t, lang } = useI18n();
  const copyOf = useErrorCopy();
  const { data, error, isPaused, refetch } = useQuery(termsQuery(lang));
  const failure = error ?? (isPaused ? new NetworkError('offline') : null);
  return (
    <Screen testID="terms" gap={0} contentStyle={styles.screen}>
      <PushedHeader title={t('j1.terms.title')} coralDot />
      {data ? (
        <Document document={data} />
      ) : (
        <View style={styles.middle}>
          {failure ? (
            <>
              <Txt size={14} color="fg2" align="center" accessibilityRole="alert">
                {copyOf(failure).text}
              </Txt>
              <Button
                kind="ink"
                size={48}
                width="hug"
                label={t('common.retry')}
                onPress={() => void refetch()}
              />
            </>
          ) : (
            <ArcLoader size={32} label={t('common.loading')} />
          )}
        </View>
      )}
    </Screen>
  );
}

const INSET = 14;
const ABOVE_SECTION = 8;

function Document({ document }: { document: TermsDocument }) {
  const { section: wanted } = useLocalSearchParams<{ section?: string }>();
  const scroller = useRef<ScrollView>(null);
  const jumped = useRef(false);

  const jumpTo = (y: number) => {
    if (jumped.current) return;
    jumped.current = true;
    scroller.current?.scrollTo({ y: Math.max(0, y + INSET - ABOVE_SECTION), animated: false });
  };

  return (
    <ScrollView ref={scroller} contentContainerStyle={styles.scroll}>
      <LangScope lang={document.lang === 'en' ? 'en' : 'fa'} style={styles.document}>
        <Txt v="stateTitle" accessibilityRole="header">
          {document.title}
        </Txt>
        {document.intro.map((paragraph) => (
          <Paragraph key={paragraph}>{paragraph}</Paragraph>
        ))}
        {document.sections.map(({ id, number, title, blocks }) => (
          <View
            key={id}
            testID={`terms-${id}`}
            onLayout={id === wanted ? (event) => jumpTo(event.nativeEvent.layout.y) : undefined}
            style={styles.section}
          >
            <Heading>{`${number}. ${title}`}</Heading>
            {blocks.map((block, i) => (
              <Block key={i} block={block} />
            ))}
          </View>
        ))}
      </LangScope>
    </ScrollView>
  );
}

function Heading({ children }: { children: string }) {
  const { digits } = useI18n();
  return (
    <Txt size={17} lh={28} weight={700} accessibilityRole="header">
      {digits(children)}
    </Txt>
  );
}

function Paragraph({ color = 'fg2', children }: { color?: 'fg2' | 'fg3'; children: string }) {
  const { lang } = useI18n();
  return (
    <Txt lh={lang === 'fa' ? 27.75 : 24} color={color} style={styles.shrink}>
      {children}
    </Txt>
  );
}

function Block({ block }: { block: TermsBlock }) {
  if (block.kind === 'p') return <Paragraph>{block.text ?? ''}</Paragraph>;
  return (
    <View style={styles.list}>
      {block.items?.map((item) => (
        <View key={item} style={styles.item}>
          <Paragraph color="fg3">•</Paragraph>
          <Paragraph>{item}</Paragraph>
        </View>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  screen: { paddingBottom: 0 },
  middle: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: 16 },
  scroll: { paddingTop: INSET, paddingBottom: 40 },
  document: { gap: 14 },
  section: { gap: 8 },
  list: { gap: 6 },
  item: { flexDirection: 'row', gap: 8 },
  shrink: { flexShrink: 1 },
});
