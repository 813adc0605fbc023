import type { Photo } from '@/core/wire/profile';

import { fieldsOf, listOf, text } from '../kit/fields';
import { newId } from '../kit/ids';
import { refuse } from '../kit/refusal';
import { decide, forReview, reviewOf, type Reviewed } from '../kit/review';
import type { Area, Service } from '../kit/service';
import { dropMedium, keepMedium, pictureType, uploadOf } from '../kit/uploads';
import { membersOf, perMember, signedIn, type Member } from './members';
import { tellOfReview } from './review-notice';

const MAX_PHOTOS = 6;
export const MAX_PHOTO_BYTES = 12 * 1024 * 1024;

interface StoredPhoto extends Reviewed {
  id: string;
}

/** In the member's order. */
export const photosOf = perMember<StoredPhoto[]>('photos', () => []);

function addPhoto(service: Service, member: Member, path: string): Photo {
  const photos = photosOf(member);
  photos.push({ id: newId('p'), ...forReview(service, path) });
  return ownPhotos(service, member)[photos.length - 1];
}

export const ownPhotos = (service: Service, member: Member): Photo[] =>
  photosOf(member).map((photo, position) => ({ id: photo.id, ...reviewOf(service, photo), position }));

/** The picture others see first: none before its review. */
export const portraitOf = (service: Service, member: Member): string | null =>
  ownPhotos(service, member).find(({ status }) => status === 'approved')?.url ?? null;

export const photos: Area = ({ api, control }, service) => {
  api.get('/profile/photos', (request): Photo[] => ownPhotos(service, signedIn(request)));

  api.post('/profile/photos', async (request): Promise<Photo> => {
    const me = signedIn(request);
    const bytes = await uploadOf(request, MAX_PHOTO_BYTES, 'photo_too_large');
    const type = pictureType(bytes);
    // Asked after the upload, since several may be on their way.
    if (photosOf(me).length >= MAX_PHOTOS) refuse(409, 'photo_limit');
    return addPhoto(service, me, keepMedium(service, bytes, type));
  });

  api.put('/profile/photos/order', (request): Photo[] => {
    const me = signedIn(request);
    const { ids } = fieldsOf(request, { ids: listOf(text) });
    const mine = photosOf(me);
    const ordered = ids.flatMap((id) => mine.find((photo) => photo.id === id) ?? []);
    if (new Set(ordered).size !== mine.length || ids.length !== mine.length) {
      refuse(409, 'photo_set_mismatch');
    }
    mine.splice(0, mine.length, ...ordered);
    return ownPhotos(service, me);
  });

  api.delete<{ Params: { id: string } }>('/profile/photos/:id', (request, reply) => {
    const me = signedIn(request);
    const mine = photosOf(me);
    const index = mine.findIndex(({ id }) => id === request.params.id);
    if (index < 0) refuse(404, 'photo_not_found');
    if (mine.length === 1 && me.onboarded) refuse(409, 'last_photo');
    const [photo] = mine.splice(index, 1);
    dropMedium(service, photo.path);
    return reply.code(204).send();
  });

  control.post<{ Params: { id: string } }>('/photos/:id', (request) => {
    for (const member of Object.values(membersOf(service))) {
      const photo = photosOf(member).find(({ id }) => id === request.params.id);
      if (photo) return tellOfReview(service, member, 'photo', decide(photo, request));
    }
    refuse(404, 'photo_not_found');
  });
};
