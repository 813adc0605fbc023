import { AirplaneIcon } from 'phosphor-react-native/src/icons/Airplane';
import { ArrowsOutLineHorizontalIcon } from 'phosphor-react-native/src/icons/ArrowsOutLineHorizontal';
import { BankIcon } from 'phosphor-react-native/src/icons/Bank';
import { BarbellIcon } from 'phosphor-react-native/src/icons/Barbell';
import { BirdIcon } from 'phosphor-react-native/src/icons/Bird';
import { BookOpenIcon } from 'phosphor-react-native/src/icons/BookOpen';
import { BooksIcon } from 'phosphor-react-native/src/icons/Books';
import { BridgeIcon } from 'phosphor-react-native/src/icons/Bridge';
import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import { CameraIcon } from 'phosphor-react-native/src/icons/Camera';
import { CatIcon } from 'phosphor-react-native/src/icons/Cat';
import { ChalkboardIcon } from 'phosphor-react-native/src/icons/Chalkboard';
import { ChartLineUpIcon } from 'phosphor-react-native/src/icons/ChartLineUp';
import { CircleHalfIcon } from 'phosphor-react-native/src/icons/CircleHalf';
import { CodeIcon } from 'phosphor-react-native/src/icons/Code';
import { CoffeeIcon } from 'phosphor-react-native/src/icons/Coffee';
import { CookingPotIcon } from 'phosphor-react-native/src/icons/CookingPot';
import { CpuIcon } from 'phosphor-react-native/src/icons/Cpu';
import { DogIcon } from 'phosphor-react-native/src/icons/Dog';
import { FilmSlateIcon } from 'phosphor-react-native/src/icons/FilmSlate';
import { FilmStripIcon } from 'phosphor-react-native/src/icons/FilmStrip';
import { FirstAidKitIcon } from 'phosphor-react-native/src/icons/FirstAidKit';
import { FishIcon } from 'phosphor-react-native/src/icons/Fish';
import { FlaskIcon } from 'phosphor-react-native/src/icons/Flask';
import { FlowerLotusIcon } from 'phosphor-react-native/src/icons/FlowerLotus';
import { ForkKnifeIcon } from 'phosphor-react-native/src/icons/ForkKnife';
import { FrameCornersIcon } from 'phosphor-react-native/src/icons/FrameCorners';
import { GameControllerIcon } from 'phosphor-react-native/src/icons/GameController';
import { GenderFemaleIcon } from 'phosphor-react-native/src/icons/GenderFemale';
import { GenderMaleIcon } from 'phosphor-react-native/src/icons/GenderMale';
import { GraduationCapIcon } from 'phosphor-react-native/src/icons/GraduationCap';
import { HandWavingIcon } from 'phosphor-react-native/src/icons/HandWaving';
import { HouseIcon } from 'phosphor-react-native/src/icons/House';
import { LightbulbIcon } from 'phosphor-react-native/src/icons/Lightbulb';
import { MapPinIcon } from 'phosphor-react-native/src/icons/MapPin';
import { MaskHappyIcon } from 'phosphor-react-native/src/icons/MaskHappy';
import { MegaphoneIcon } from 'phosphor-react-native/src/icons/Megaphone';
import { MinusIcon } from 'phosphor-react-native/src/icons/Minus';
import { MoonIcon } from 'phosphor-react-native/src/icons/Moon';
import { MountainsIcon } from 'phosphor-react-native/src/icons/Mountains';
import { MusicNotesIcon } from 'phosphor-react-native/src/icons/MusicNotes';
import { PaintBrushIcon } from 'phosphor-react-native/src/icons/PaintBrush';
import { PaletteIcon } from 'phosphor-react-native/src/icons/Palette';
import { ParkIcon } from 'phosphor-react-native/src/icons/Park';
import { PathIcon } from 'phosphor-react-native/src/icons/Path';
import { PawPrintIcon } from 'phosphor-react-native/src/icons/PawPrint';
import { PencilSimpleIcon } from 'phosphor-react-native/src/icons/PencilSimple';
import { ProhibitIcon } from 'phosphor-react-native/src/icons/Prohibit';
import { QuestionIcon } from 'phosphor-react-native/src/icons/Question';
import { RabbitIcon } from 'phosphor-react-native/src/icons/Rabbit';
import { ScalesIcon } from 'phosphor-react-native/src/icons/Scales';
import { ScissorsIcon } from 'phosphor-react-native/src/icons/Scissors';
import { ShoppingBagIcon } from 'phosphor-react-native/src/icons/ShoppingBag';
import { StethoscopeIcon } from 'phosphor-react-native/src/icons/Stethoscope';
import { StorefrontIcon } from 'phosphor-react-native/src/icons/Storefront';
import { TreeIcon } from 'phosphor-react-native/src/icons/Tree';
import { TruckIcon } from 'phosphor-react-native/src/icons/Truck';
import { UserCircleIcon } from 'phosphor-react-native/src/icons/UserCircle';
import { UsersIcon } from 'phosphor-react-native/src/icons/Users';
import { WrenchIcon } from 'phosphor-react-native/src/icons/Wrench';

import { GENDERS } from '@/core/wire/common';
import { INTEREST_KEYS } from '@/core/wire/interests';
import {
  JOB_KEYS,
  PET_KEYS,
  PLACE_KINDS,
  RELATIONSHIP_KEYS,
  type PlaceKind,
  type RelationshipKey,
} from '@/core/wire/profile-options';
import { lineGlyph, type GlyphComponent } from '@/ui/Icon';

export interface Option<Key extends string> {
  key: Key;
  icon: GlyphComponent;
}

const table = <Key extends string>(
  keys: readonly Key[],
  icons: Record<Key, GlyphComponent>,
): readonly Option<Key>[] => keys.map((key) => ({ key, icon: icons[key] }));

export const JOBS = table(JOB_KEYS, {
  software: lineGlyph(CodeIcon),
  medicine: StethoscopeIcon,
  engineering: WrenchIcon,
  teaching: ChalkboardIcon,
  business: StorefrontIcon,
  design: PaintBrushIcon,
  marketing: MegaphoneIcon,
  finance: lineGlyph(ChartLineUpIcon),
  law: ScalesIcon,
  architecture: BuildingsIcon,
  student: GraduationCapIcon,
  media: CameraIcon,
  nursing: FirstAidKitIcon,
  hospitality: ForkKnifeIcon,
  fashion: ScissorsIcon,
  sports: BarbellIcon,
  government: BankIcon,
  transport: TruckIcon,
  research: FlaskIcon,
  freelance: LightbulbIcon,
});

/** A pencil for a job in the member's own words. */
export const jobIcon = (job: string): GlyphComponent =>
  JOBS.find(({ key }) => key === job)?.icon ?? PencilSimpleIcon;

export const RELATIONSHIPS = table(RELATIONSHIP_KEYS, {
  single: UserCircleIcon,
  separated: lineGlyph(ArrowsOutLineHorizontalIcon),
  divorced: CircleHalfIcon,
  widowed: MoonIcon,
  married: UsersIcon,
  friendship_first: HandWavingIcon,
  undisclosed: lineGlyph(MinusIcon),
});

/** The statuses a member can look for in others. */
export const STATUS_FILTER = [
  'single',
  'separated',
  'divorced',
  'widowed',
  'friendship_first',
] as const satisfies RelationshipKey[];

export const PETS = table(PET_KEYS, {
  cat: CatIcon,
  dog: DogIcon,
  bird: BirdIcon,
  fish: FishIcon,
  small: RabbitIcon,
  other: PawPrintIcon,
  none_like: PawPrintIcon,
  not_pet_person: lineGlyph(ProhibitIcon),
});

/** "talk_first" is a goal that can be stored, but is not offered. */
export const INTENTIONS = table(['serious', 'friendship', 'unsure'], {
  serious: PathIcon,
  friendship: UsersIcon,
  unsure: QuestionIcon,
});

export const INTEREST_PARENTS = table(INTEREST_KEYS, {
  music: MusicNotesIcon,
  film: FilmSlateIcon,
  books: BookOpenIcon,
  cooking: CookingPotIcon,
  travel: AirplaneIcon,
  sport: BarbellIcon,
  art: PaletteIcon,
  games: GameControllerIcon,
  nature: TreeIcon,
  tech: CpuIcon,
  home: HouseIcon,
  culture: FlowerLotusIcon,
});

export const PLACE_ICON: Readonly<Record<PlaceKind, GlyphComponent>> = {
  cafe: CoffeeIcon,
  park: ParkIcon,
  bookshop: BooksIcon,
  bridge: BridgeIcon,
  museum: BankIcon,
  cinema: FilmStripIcon,
  restaurant: ForkKnifeIcon,
  gallery: lineGlyph(FrameCornersIcon),
  mountain: MountainsIcon,
  bazaar: StorefrontIcon,
  library: BookOpenIcon,
  theatre: MaskHappyIcon,
  mall: ShoppingBagIcon,
  other: MapPinIcon,
};

/** A map provider may name kinds that the app doesn't know. */
export const placeKind = (kind: string): PlaceKind => PLACE_KINDS.find((known) => known === kind) ?? 'other';

export const SEE_OPTIONS = table(GENDERS, {
  woman: lineGlyph(GenderFemaleIcon),
  man: lineGlyph(GenderMaleIcon),
  another: UsersIcon,
});
