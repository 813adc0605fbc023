import type { MyProfile } from '@/core/wire/profile';

import { refuse } from '../../kit/refusal';
import { decide, forReview, reviewOf, type Reviewed } from '../../kit/review';
import type { Area, Service } from '../../kit/service';
import { dropMedium, keepMedium, pictureType, uploadOf } from '../../kit/uploads';
import { memberNamed, perMember, signedIn, type Member } from '../members';
import { MAX_PHOTO_BYTES } from '../photos';

export const petOf = perMember<{ photo: Reviewed | null }>('pet', () => ({ photo: null }));

export function ownPetPhoto(service: Service, member: Member): MyProfile['petPhoto'] {
  const { photo } = petOf(member);
  if (!photo) return null;
  const { url, status } = reviewOf(service, photo);
  return { url: status === 'rejected' ? null : url, status };
}

export const petPhoto: Area = ({ api, control }, service) => {
  api.post('/profile/pet-photo', async (request, reply) => {
    const me = signedIn(request);
    const bytes = await uploadOf(request, MAX_PHOTO_BYTES, 'photo_too_large');
    const path = keepMedium(service, bytes, pictureType(bytes));
    const pet = petOf(me);
    if (pet.photo) dropMedium(service, pet.photo.path);
    pet.photo = forReview(service, path);
    return reply.code(204).send();
  });

  control.post<{ Params: { memberId: string } }>('/pet-photos/:memberId', (request) => {
    const member = memberNamed(service, request.params.memberId);
    return decide(petOf(member).photo ?? refuse(404, 'photo_not_found'), request);
  });
};
