import A from '../../assets/flags/countries-A.svg';
import B from '../../assets/flags/countries-B.svg';
import C from '../../assets/flags/countries-C.svg';
import D from '../../assets/flags/countries-D.svg';
import E from '../../assets/flags/countries-E.svg';
import F from '../../assets/flags/countries-F.svg';
import G from '../../assets/flags/countries-G.svg';
import H from '../../assets/flags/countries-H.svg';
import I from '../../assets/flags/countries-I.svg';
import J from '../../assets/flags/countries-J.svg';
import K from '../../assets/flags/countries-K.svg';
import L from '../../assets/flags/countries-L.svg';
import M from '../../assets/flags/countries-M.svg';
import N from '../../assets/flags/countries-N.svg';
import O from '../../assets/flags/countries-O.svg';
import P from '../../assets/flags/countries-P.svg';
import Q from '../../assets/flags/countries-Q.svg';
import R from '../../assets/flags/countries-R.svg';
import S from '../../assets/flags/countries-S.svg';
import T from '../../assets/flags/countries-T.svg';
import U from '../../assets/flags/countries-U.svg';
import V from '../../assets/flags/countries-V.svg';
import W from '../../assets/flags/countries-W.svg';
import Y from '../../assets/flags/countries-Y.svg';
import Z from '../../assets/flags/countries-Z.svg';

/** The flags of all countries whose code begins with the letter; made by tools/make-countries.mts. */
// prettier-ignore
export const COUNTRY_ICON_SPRITES: Record<string, number> = {
  A, B, C, D, E, F, G, H, I, J, K, L, M, N, O, P, Q, R, S, T, U, V, W, Y, Z,
};
