import { PHOTO_PROMPTS, STORY_MAX, STORY_MIN, type PhotoPrompt, type PhotoStory } from '@/core/wire/games';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { TextField } from '@/ui/fields/TextField';
import { Txt } from '@/ui/Txt';

import { Choices, PhotoChoices } from '../kit/choices';
import { Form } from './FormSheet';

interface PhotosComposerProps {
  threadId: string;
  /** The member's own, in the profile's order. */
  photos: string[];
  busy: boolean;
  onSend: (story: PhotoStory) => void;
}

export function PhotosComposer({ threadId, photos, busy, onSend }: PhotosComposerProps) {
  const { t } = useI18n();
  const [prompt, setPrompt] = useUnfinished<PhotoPrompt>(`photos.${threadId}.prompt`, 'low_then_better');
  const [photo, setPhoto] = useUnfinished<number | null>(`photos.${threadId}.photo`, null);
  const [story, setStory] = useUnfinished(`photos.${threadId}.story`, '');
  const text = story.trim();
  if (photos.length < 3) return <Txt color="fg2">{t('j5.photos.compose.needPhotos')}</Txt>;

  const send = (
    <Button
      label={t('j5.photos.compose.send')}
      disabled={photo === null || text.length < STORY_MIN}
      loading={busy}
      onPress={() => photo !== null && onSend({ prompt, photo, text })}
      testID="j5-photos-send"
    />
  );
  return (
    <Form action={send} busy={busy}>
      <Choices
        values={PHOTO_PROMPTS}
        labelOf={(key) => t(`j5.photos.mine.${key}`)}
        chosen={prompt}
        onChoose={setPrompt}
        testID="j5-photos-prompt"
      />
      <Txt size={13} lh={20} weight={500} color="fg2">
        {t('j5.photos.compose.which')}
      </Txt>
      <PhotoChoices photos={photos.slice(0, 3)} chosen={photo} onChoose={setPhoto} testID="j5-photos-mine" />
      <TextField
        label={t('j5.photos.compose.story')}
        value={story}
        onChangeText={setStory}
        maxLength={STORY_MAX}
        testID="j5-photos-story"
      />
    </Form>
  );
}
