import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { firstMissing, type Section } from '@/core/profile/completeness';
import { isBlankQuery } from '@/core/search-fold';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { MAX_PHOTOS } from '@/profile-setup/gallery/gallery-items';
import { PhotoGrid } from '@/profile-setup/gallery/PhotoGrid';
import { useGallery } from '@/profile-setup/gallery/use-gallery';
import { usePhotoMenu } from '@/profile-setup/gallery/use-photo-menu';
import { useOwnBack } from '@/shell/use-hardware-back';
import { TwoTabs } from '@/ui/choice/TwoTabs';
import { PushedHeader } from '@/ui/controls/headers';
import { SearchField } from '@/ui/fields/SearchField';
import { fadeIn, useRm } from '@/ui/motion';
import { OutOfReach } from '@/ui/OutOfReach';
import { Screen } from '@/ui/Screen';
import { Stage } from '@/ui/Stage';

import { sectionHref } from '../links';
import { ProfileSearch } from '../search/ProfileSearch';
import { HubSections } from './HubSections';
import { Preview } from './Preview';
import { SectionEditor } from './SectionEditor';
import { isEditSection, type EditSection } from './sections';

export type EditorTab = 'edit' | 'preview';

/** The hub waits beneath an open section, so that the member comes back to the row they left. */
export function Editor({ me, initialTab }: { me: MyProfile; initialTab: EditorTab }) {
  const rm = useRm();
  const [section, setSection] = useState<EditSection | null>(null);
  const close = () => setSection(null);
  useOwnBack(close, !!section);

  function open(wanted: Section) {
    dismissKeyboard();
    if (isEditSection(wanted)) setSection(wanted);
    else router.push(sectionHref(wanted));
  }

  return (
    <Stage shows={section} part>
      <View style={styles.fill}>
        <OutOfReach when={!!section} style={styles.fill}>
          <Hub me={me} initialTab={initialTab} onOpen={open} />
        </OutOfReach>
        {section && (
          <Animated.View key={section} entering={fadeIn(rm)} style={StyleSheet.absoluteFill}>
            <SectionEditor section={section} me={me} onClose={close} />
          </Animated.View>
        )}
      </View>
    </Stage>
  );
}

interface HubProps {
  me: MyProfile;
  initialTab: EditorTab;
  onOpen: (section: Section) => void;
}

function Hub({ me, initialTab, onOpen }: HubProps) {
  const { t } = useI18n();
  const rm = useRm();
  const [tab, setTab] = useState(initialTab);
  const [query, setQuery] = useState('');
  // Held here, a failed upload outlasts a look at the preview.
  const gallery = useGallery(me.photos);
  const menu = usePhotoMenu(gallery, (move) =>
    router.push({ pathname: '/profile/photos', params: { move } }),
  );
  const searching = !isBlankQuery(query);

  const editBody = (
    <>
      <PhotoGrid
        items={gallery.items}
        slots={Math.min(MAX_PHOTOS, gallery.items.length + 1)}
        verified={me.verification.state === 'verified'}
        onAdd={gallery.add}
        onRetry={gallery.retry}
        onCancel={gallery.cancel}
        onMenu={menu.open}
        target={menu.target}
        testID="edit-photo"
      />
      <HubSections me={me} onOpen={onOpen} />
    </>
  );

  return (
    <Screen scroll gutter={18} testID="profile-edit">
      <PushedHeader
        title={t('j3.edit.title')}
        coralDot={!searching && (tab === 'preview' || !firstMissing(me))}
      />
      <SearchField
        value={query}
        onChangeText={setQuery}
        placeholder={t('j3.search.placeholder')}
        helper={t('j3.search.helper')}
        testID="edit-search"
      />
      {searching ? (
        <ProfileSearch me={me} query={query} onClear={() => setQuery('')} />
      ) : (
        <>
          <TwoTabs
            options={[
              { value: 'edit', label: t('j3.edit.tabEdit') },
              { value: 'preview', label: t('j3.edit.tabPreview') },
            ]}
            value={tab}
            onChange={setTab}
            testID="edit-tabs"
          />
          <Animated.View key={tab} entering={fadeIn(rm)} style={styles.body}>
            {tab === 'edit' ? editBody : me.profile && <Preview ownId={me.profile.user_id} />}
          </Animated.View>
        </>
      )}
      {menu.sheets}
    </Screen>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  body: { gap: 12 },
});
