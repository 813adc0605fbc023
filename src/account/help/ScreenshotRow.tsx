import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useI18n } from '@/i18n/use-i18n';
import { dropFile, keepFile, keptFileUri } from '@/platform/storage/files';
import type { LocalFile } from '@/platform/storage/form-file';
import { whenLeft } from '@/shell/navigate';
import { useLostPick } from '@/shell/pick-for';
import { IconButton } from '@/ui/controls/IconButton';
import { ArcLoader } from '@/ui/controls/loaders';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { Photo } from '@/ui/Photo';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { pickScreenshot, screenshotOf } from './pick-screenshot';

export interface Screenshot {
  picked: LocalFile | null;
  /** The picture is still being written or looked up: what is sent now would go without it. */
  picking: boolean;
  pick: () => void;
  remove: () => void;
}

/** The one picture of the form at this place, which keeps its name. */
export function useScreenshot(
  place: string,
  name: string | null,
  keepName: (name: string | null) => void,
): Screenshot {
  const [file, setFile] = useState<LocalFile | null>(null);
  const { busy, run } = useSingleFlight();
  const showError = useApiErrorToast();

  async function take(choice: () => Promise<LocalFile | null>): Promise<void> {
    const chosen = await choice();
    if (!chosen) return;
    // Without room for the copy it only doesn't outlast the app.
    await keepFile(chosen.uri, chosen.name).catch(() => {});
    setFile(chosen);
    keepName(chosen.name);
  }
  const pick = (choice: () => Promise<LocalFile | null>) => run(() => take(choice).catch(showError));
  useLostPick(place, (photos) => pick(() => screenshotOf(photos)));

  const picked = file?.name === name ? file : null;
  const restore = useEffectEvent(async (kept: string) => {
    if (picked) return;
    const uri = await keptFileUri(kept).catch(() => null);
    if (uri) setFile({ uri, name: kept, type: 'image/jpeg' });
    else keepName(null);
  });
  useEffect(() => {
    if (name === null) return;
    void restore(name);
    return whenLeft(() => void dropFile(name).catch(() => {}));
  }, [name]);

  return {
    picked,
    picking: busy || (name !== null && !picked),
    pick: () => pick(() => pickScreenshot(place)),
    remove: () => keepName(null),
  };
}

interface ScreenshotRowProps {
  screenshot: Screenshot;
  /** Asks for a picture. */
  label: string;
}

export function ScreenshotRow({ screenshot, label }: ScreenshotRowProps) {
  const { t } = useI18n();
  const { c } = useTheme();
  const { picked, picking, pick, remove } = screenshot;
  const text = picked ? t('j7.u.ticket.screenshotAdded') : label;
  return (
    <View style={[styles.row, { borderColor: c.edge, borderStyle: picked ? 'solid' : 'dashed' }]}>
      <PressableScale
        accessibilityLabel={text}
        accessibilityState={{ busy: picking }}
        onPress={pick}
        testID="screenshot"
        style={styles.choice}
      >
        {picked ? (
          <View style={styles.preview}>
            <Photo uri={picked.uri} />
          </View>
        ) : (
          <Icon as={DG.gallery} size={20} color="fg2" />
        )}
        <Txt size={14} color={picked ? 'fg' : 'fg2'} style={styles.text}>
          {text}
        </Txt>
        {picking && <ArcLoader size={16} />}
      </PressableScale>
      {picked && (
        <IconButton
          icon={DG.close}
          glyph={18}
          label={t('j7.u.ticket.screenshotRemove')}
          onPress={remove}
          testID="screenshot-remove"
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 50, borderWidth: 1, borderRadius: 14 },
  choice: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    minHeight: 48,
    paddingVertical: 4,
    paddingHorizontal: 14,
  },
  preview: { width: 44, height: 44, borderRadius: 10, overflow: 'hidden' },
  text: { flex: 1 },
});
