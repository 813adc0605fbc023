import { http } from './http';
import { inTurn } from './keep-answer';
import { useMemberQuery } from './member-query';
import { path } from './path';
import { queryClient } from './query-client';
import { serverRecord } from './server-record';
import type {
  AgreementsRequest,
  BasicsRequest,
  BirthDateRequest,
  RegistrationState,
  RegistrationStepAnswer,
} from './wire/registration';

const registrationKey = ['registration'];

const registration = serverRecord(registrationKey, () => http.get<RegistrationState>('/registration'));

const write = (step: 'agreements' | 'birth-date', body: object) =>
  registration.write(() => http.put<RegistrationState>(path`/registration/${step}`, body));

/** These writes answer the next step only, so the full state has to be fetched again. */
const writePart = (part: 'basics' | 'photos', body: object) =>
  inTurn(registrationKey, () => http.put<RegistrationStepAnswer>(path`/registration/${part}`, body)).finally(
    () => void queryClient.invalidateQueries({ queryKey: registrationKey }),
  );

export const registrationApi = {
  readAgain: registration.readAgain,
  agreements: (body: AgreementsRequest) => write('agreements', body),
  birthDate: (body: BirthDateRequest) => write('birth-date', body),
  basics: (body: BasicsRequest) => writePart('basics', body),
  photos: () => writePart('photos', {}),
};

export const useRegistration = () => useMemberQuery(registration.query);
