import { queryOptions } from '@tanstack/react-query';

import { http } from '@/core/http';
import { inTurn, keepAnswer } from '@/core/keep-answer';
import { useMemberQuery } from '@/core/member-query';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import type {
  AgreementsRequest,
  BasicsRequest,
  BirthDateRequest,
  RegistrationState,
  RegistrationStepAnswer,
} from '@/core/wire/registration';

const registrationKey = ['registration'];

const read = () => http.get<RegistrationState>('/registration');

const write = (step: 'agreements' | 'birth-date', body: object) =>
  keepAnswer(registrationKey, () => http.put<RegistrationState>(path`/registration/${step}`, body));

/** These writes answer the next step only, so the full state has to be fetched again. */
const writePart = (part: 'basics' | 'photos', body: object) =>
  inTurn(registrationKey, () => http.put<RegistrationStepAnswer>(path`/registration/${part}`, body)).finally(
    () => void queryClient.invalidateQueries({ queryKey: registrationKey }),
  );

export const registrationApi = {
  /** What the service says now. */
  get: () => keepAnswer(registrationKey, read),
  agreements: (body: AgreementsRequest) => write('agreements', body),
  birthDate: (body: BirthDateRequest) => write('birth-date', body),
  basics: (body: BasicsRequest) => writePart('basics', body),
  photos: () => writePart('photos', {}),
};

const registrationQuery = queryOptions({ queryKey: registrationKey, queryFn: read });

export const useRegistration = () => useMemberQuery(registrationQuery);
