import sharp from 'sharp';

import type { Message, MessageImage } from '@/core/wire/chat';

import { refuse } from '../../kit/refusal';
import type { Area, Service } from '../../kit/service';
import { SECOND } from '../../kit/time';
import { formOf, keepMedium, pictureType, soundType } from '../../kit/uploads';
import { asked, mayWrite, repeated, type InThread } from './asked';
import { addMessage, type Content } from './conversations';
import { MAX_LENGTH } from './words';

const MB = 1024 * 1024;
const VOICE_MAX_SEC = 120;
const MOST_PEAKS = 48;
const PREPARED_IN = 1.5 * SECOND;

/** The message of a photo: written anew, without what a camera adds, and with a likeness too small to show anything. */
export async function photoContent(service: Service, bytes: Buffer, caption = ''): Promise<() => Content> {
  const picture = sharp(bytes).autoOrient();
  const [{ data, info }, likeness] = await Promise.all([
    picture.clone().jpeg({ quality: 82 }).toBuffer({ resolveWithObject: true }),
    picture.clone().resize(16).jpeg().toBuffer(),
  ]).catch(() => refuse(415, 'unsupported_media', { field: 'file' }));
  const facts: Omit<MessageImage, 'url'> = {
    preview: `data:image/jpeg;base64,${likeness.toString('base64')}`,
    width: info.width,
    height: info.height,
    caption: caption || null,
  };
  return () => ({
    kind: 'image',
    body: caption,
    image: { ...facts, url: keepMedium(service, data, 'image/jpeg') },
  });
}

export const attachments: Area = ({ api }, service) => {
  /** `content` keeps the file, so it is asked only for a message that is stored. */
  function store(request: InThread, clientId: string | undefined, content: () => Content): Message {
    const { me, conversation } = asked(service, request);
    const stored = repeated(service, conversation, me, clientId);
    if (stored) return stored;
    mayWrite(conversation, me);
    const readyAt = service.now() + PREPARED_IN;
    return addMessage(service, conversation, me, { ...content(), clientId, readyAt }, request.sessionId);
  }

  api.post('/chat/threads/:id/messages/voice', async (request: InThread): Promise<Message> => {
    asked(service, request);
    const { fields, bytes } = await formOf(request, 3 * MB, 'voice_too_large');
    const type = soundType(bytes);
    const durationSec = Number(fields.durationSec);
    if (!(durationSec >= 1 && durationSec <= VOICE_MAX_SEC))
      refuse(400, 'invalid_request', { field: 'durationSec' });
    const waveform = fields.waveform?.split(',').map(Number) ?? null;
    if (waveform && (waveform.length > MOST_PEAKS || !waveform.every((peak) => peak >= 0 && peak <= 100))) {
      refuse(400, 'invalid_request', { field: 'waveform' });
    }
    return store(request, fields.clientId, () => ({
      kind: 'voice',
      body: '',
      voice: { url: keepMedium(service, bytes, type), durationSec, waveform },
    }));
  });

  api.post('/chat/threads/:id/messages/image', async (request: InThread): Promise<Message> => {
    asked(service, request);
    const { fields, bytes } = await formOf(request, 10 * MB, 'photo_too_large');
    pictureType(bytes);
    const caption = fields.caption?.trim() ?? '';
    if (caption.length > MAX_LENGTH) refuse(422, 'message_too_long', { field: 'caption' });
    return store(request, fields.clientId, await photoContent(service, bytes, caption));
  });
};
