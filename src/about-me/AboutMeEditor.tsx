import { router, useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { View } from 'react-native';

import { useMe } from '@/core/me';
import { DONE_AT } from '@/core/wire/about';
import type { MyProfile } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { ArcLoader } from '@/ui/controls/loaders';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';

import { AboutHeader } from './AboutHeader';
import { CompletenessCard } from './editor/CompletenessCard';
import { EditorRow } from './editor/EditorRow';
import { RowMenuSheet } from './editor/RowMenuSheet';
import { answered, CLEAR_PATCH, FIELDS, VISIBLE_KEY, type Field } from './fields';
import { Hub } from './Hub';
import { fieldHref } from './links';
import { useAboutSave } from './use-about-save';

/** The nine facts as a list to edit, hide and clear them in, or as the hub. */
export function AboutMeEditor() {
  const { view } = useLocalSearchParams<{ view?: string }>();
  const query = useMe();
  const goBack = useGoBack();
  const me = query.data;
  const loader = (
    <Screen contentStyle={{ alignItems: 'center', justifyContent: 'center' }}>
      <ArcLoader size={40} />
    </Screen>
  );
  return (
    <FirstLoadGate query={query} skeleton={loader} testID="about-error">
      {me &&
        (view === 'hub' ? (
          <Hub me={me} onBack={goBack} onContinue={goBack} />
        ) : (
          <FactList me={me} onBack={goBack} />
        ))}
    </FirstLoadGate>
  );
}

function FactList({ me, onBack }: { me: MyProfile; onBack: () => void }) {
  const { t } = useI18n();
  const save = useAboutSave();
  const { about } = me;
  const done = answered(about).length >= DONE_AT;
  const [wasDone] = useState(done);
  // The menu keeps its fact while it slides away.
  const [menu, setMenu] = useState<{ field: Field; open: boolean }>({ field: 'height', open: false });

  const edit = (field: Field) => router.navigate(fieldHref(field));
  const show = (field: Field, shown: boolean) => void save(field, { [VISIBLE_KEY[field]]: shown });

  return (
    <Screen scroll testID="about-editor">
      <AboutHeader onBack={onBack}>
        <Txt v="headerTitle" accessibilityRole="header">
          {t('about.editor.title')}
        </Txt>
      </AboutHeader>
      <CompletenessCard me={me} justDone={done && !wasDone} />
      <View>
        {FIELDS.map((field) => (
          <EditorRow
            key={field}
            field={field}
            about={about}
            pressed={menu.open && menu.field === field}
            onAdd={() => edit(field)}
            onMenu={() => setMenu({ field, open: true })}
            onToggleShown={(shown) => show(field, shown)}
          />
        ))}
      </View>
      <RowMenuSheet
        {...menu}
        about={about}
        onClose={() => setMenu({ ...menu, open: false })}
        onEdit={() => edit(menu.field)}
        onToggleShown={(shown) => show(menu.field, shown)}
        onClear={() => void save(menu.field, CLEAR_PATCH[menu.field])}
      />
    </Screen>
  );
}
