import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { useMemberQuery } from '@/core/member-query';
import { queryClient } from '@/core/query-client';
import type {
  AgreementsRequest,
  BasicsRequest,
  BirthDateRequest,
  RegistrationState,
  RegistrationStepAnswer,
} from '@/core/wire/registration';

const registrationKey = ['registration'];

const keep = (state: RegistrationState): RegistrationState =>
  queryClient.setQueryData<RegistrationState>(registrationKey, state) ?? state;

/** These writes answer the next step only, so the full state has to be fetched again. */
const outdate = (answer: RegistrationStepAnswer): RegistrationStepAnswer => {
  void queryClient.invalidateQueries({ queryKey: registrationKey });
  return answer;
};

export const registrationApi = {
  get: () => http.get<RegistrationState>('/registration').then(keep),
  agreements: (body: AgreementsRequest) =>
    http.put<RegistrationState>('/registration/agreements', body).then(keep),
  birthDate: (body: BirthDateRequest) =>
    http.put<RegistrationState>('/registration/birth-date', body).then(keep),
  basics: (body: BasicsRequest) =>
    http.put<RegistrationStepAnswer>('/registration/basics', body).then(outdate),
  photos: () => http.put<RegistrationStepAnswer>('/registration/photos', {}).then(outdate),
};

const registrationQuery = queryOptions({ queryKey: registrationKey, queryFn: registrationApi.get });

export const useRegistration = () => useMemberQuery(registrationQuery);
