import { router } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { MyProfile } from '@/core/wire/profile';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { DG } from '@/ui/glyphs/glyphs';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { Icon } from '@/ui/Icon';
import { fadeIn, useRm } from '@/ui/motion';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { Pressed } from '@/ui/rows/Pressed';
import { Marked } from '@/ui/search/Marked';
import { SearchMessage } from '@/ui/search/SearchMessage';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import type { ProfileIndexEntry } from './profile-index';
import { crumbLine, profileMarks, searchProfile, unfinishedSections } from './search-profile';

interface ProfileSearchProps {
  me: MyProfile;
  query: string;
  onClear: () => void;
}

export function ProfileSearch({ me, query, onClear }: ProfileSearchProps) {
  const { t } = useI18n();
  const rm = useRm();
  const results = searchProfile(query);
  const unfinished = unfinishedSections(me).filter((entry) => !results.includes(entry));

  return (
    <View style={[styles.column, { paddingBottom: useKeyboardHeight() }]}>
      {results.length ? (
        <Animated.View entering={fadeIn(rm)}>
          <GroupedCard>
            {results.map((entry) => (
              <ResultRow
                key={entry.id}
                entry={entry}
                me={me}
                query={query}
                testID={`edit-search-${entry.id}`}
              />
            ))}
          </GroupedCard>
        </Animated.View>
      ) : (
        <SearchMessage
          title={t('j3.search.empty.title')}
          body={t('j3.search.empty.body')}
          action={{ label: t('j3.search.empty.action'), onPress: onClear, testID: 'edit-search-empty-all' }}
          testID="edit-search-empty"
        />
      )}
      {unfinished.length > 0 && (
        <Animated.View entering={fadeIn(rm)} testID="edit-search-unfinished" style={styles.group}>
          <GroupLabel>{t('j3.search.unfinished')}</GroupLabel>
          <GroupedCard>
            {unfinished.map((entry) => (
              <ResultRow key={entry.id} entry={entry} me={me} testID={`edit-unfinished-${entry.id}`} />
            ))}
          </GroupedCard>
        </Animated.View>
      )}
    </View>
  );
}

interface ResultRowProps {
  entry: ProfileIndexEntry;
  me: MyProfile;
  query?: string;
  last?: boolean;
  testID: string;
}

function ResultRow({ entry, me, query = '', last, testID }: ResultRowProps) {
  const { t, lang } = useI18n();
  const { href } = entry;
  const label = t(entry.label);
  const crumb = crumbLine(entry, lang);
  const marks = profileMarks(entry, lang, query);
  const row = { minHeight: 60, pad: [14, 9], last, label: listed(lang, label, crumb) } as const;
  const names = (
    <>
      <Marked v="rowLabel" text={label} ranges={marks.label} />
      <Marked v="meta" color="fg3" text={crumb} ranges={marks.crumb} />
    </>
  );

  if (href) {
    const open = () => {
      dismissKeyboard();
      router.push(href);
    };
    return (
      <Pressed {...row} onPress={open} testID={testID}>
        <View style={styles.texts}>{names}</View>
        <RowChevron />
      </Pressed>
    );
  }

  const ageNote = t('j3.edit.ageNote');
  const reason = me.profile?.name_locked ? `${t('j3.search.lockedName')} ${ageNote}` : ageNote;
  return (
    <View accessible accessibilityLabel={listed(lang, label, t('j3.search.locked'), reason)} testID={testID}>
      <Pressed {...row}>
        <View style={styles.texts}>
          {names}
          <Txt v="hint" color="fg2" testID={`${testID}-reason`}>
            {reason}
          </Txt>
        </View>
        <Icon as={DG.lock} size={18} color="fg3" />
      </Pressed>
    </View>
  );
}

const styles = StyleSheet.create({
  column: { gap: 17 },
  group: { gap: 8 },
  texts: { flex: 1, gap: 2 },
});
