import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { Chip } from '@/ui/atoms/Chip';
import { DG } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { typeRules } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

interface PeopleHeadProps {
  expanded: boolean;
  canExpand: boolean;
  onExpand: () => void;
  onMap: () => void;
}

export function PeopleHead({ expanded, canExpand, onExpand, onMap }: PeopleHeadProps) {
  const { t } = useI18n();
  return (
    <View style={[styles.row, { minHeight: expanded ? 40 : 28 }]}>
      <Txt
        v="sheetTitle"
        accessibilityRole="header"
        maxFontSizeMultiplier={typeRules.tightScale}
        style={styles.title}
      >
        {t('j4.nearby.people')}
      </Txt>
      {expanded ? (
        <Chip
          kind="choice"
          role="button"
          icon={DG.nearby}
          label={t('j4.nearby.map')}
          onPress={onMap}
          testID="nearby-map-button"
        />
      ) : (
        canExpand && (
          <PressableScale
            accessibilityLabel={t('j4.nearby.expand')}
            onPress={onExpand}
            hitSlop={8}
            testID="nearby-pull-up"
            style={styles.hint}
          >
            <Txt size={13} lh={22} color="fg2" maxFontSizeMultiplier={typeRules.tightScale}>
              {t('j4.nearby.pullUp')}
            </Txt>
          </PressableScale>
        )
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12 },
  title: { flexGrow: 1, flexShrink: 1 },
  hint: { flexShrink: 1 },
});
