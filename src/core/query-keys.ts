/**
 * The names of all server data. Reading and writing go by the whole key, invalidating by its beginning:
 * `keys.chat.all` reaches every conversation, `keys.chat.thread(id)` its messages as well.
 */
export const keys = {
  me: ['me'],
  settings: {
    all: ['settings'],
    locale: ['settings', 'locale'],
    privacy: ['settings', 'privacy'],
    notifications: ['settings', 'notifications'],
  },
  system: {
    status: ['system', 'status'],
    hints: ['system', 'hints'],
  },
  verification: {
    status: ['verification', 'status'],
    interested: ['verification', 'interested'],
  },
  chat: {
    all: ['chat'],
    threads: ['chat', 'threads'],
    thread: (threadId: string) => ['chat', 'thread', threadId] as const,
    messages: (threadId: string) => ['chat', 'thread', threadId, 'messages'] as const,
    games: ['chat', 'game'],
    game: (gameId: string) => ['chat', 'game', gameId] as const,
    unread: ['chat', 'unread'],
  },
  calls: {
    call: (callId: string) => ['calls', callId] as const,
    config: ['calls', 'config'],
    current: ['calls', 'current'],
  },
  notifications: {
    all: ['notifications'],
    list: ['notifications', 'list'],
    unread: ['notifications', 'unread'],
    dots: ['notifications', 'dots'],
  },
  discover: {
    all: ['discover'],
    deck: ['discover', 'deck'],
    glances: ['discover', 'glances'],
    glanceSegments: ['discover', 'glances', 'segments'],
    glanceList: (segment: string) => ['discover', 'glances', 'list', segment] as const,
    personAll: ['discover', 'person'],
    person: (personId: string) => ['discover', 'person', personId] as const,
    interested: ['discover', 'interested'],
    mutualsUnseen: ['discover', 'mutuals', 'unseen'],
    spotPeopleAll: ['discover', 'spots', 'people'],
    spotPeople: (spotId: number) => ['discover', 'spots', 'people', spotId] as const,
    nearbyAll: ['discover', 'nearby'],
    /** The map's size in whole numbers. */
    nearby: (width: number, height: number) => ['discover', 'nearby', width, height] as const,
  },
  location: {
    cities: ['location', 'cities'],
    citySearch: (text: string) => ['location', 'cities', 'search', text] as const,
    mine: ['location', 'mine'],
  },
  travel: ['travel'],
  filters: ['filters'],
  places: (text: string) => ['places', text] as const,
  points: {
    all: ['points'],
    balance: ['points', 'balance'],
    today: ['points', 'today'],
    history: ['points', 'history'],
    referral: ['points', 'referral'],
    boards: ['points', 'leaderboard'],
    board: (kind: 'week' | 'month', periodKey?: string | null) =>
      ['points', 'leaderboard', kind, periodKey ?? 'latest'] as const,
  },
  account: {
    state: ['account', 'state'],
    restriction: ['account', 'restriction'],
    waitingReferral: ['account', 'waitingReferral'],
  },
  insights: {
    all: ['insights'],
    counts: ['insights', 'counts'],
    interested: ['insights', 'interested'],
  },
  about: {
    reminders: ['about', 'reminders'],
  },
  games: {
    all: ['games'],
    hub: ['games', 'hub'],
    glance: ['games', 'glance'],
    said: ['games', 'said'],
    tot: ['games', 'tot'],
    totMatches: ['games', 'tot', 'matches'],
    totSomeone: ['games', 'tot', 'someone'],
    focus: ['games', 'focus'],
    birthday: ['games', 'birthday'],
    notesQuota: ['games', 'notes', 'quota'],
    peek: (personId: string) => ['games', 'peek', personId] as const,
  },
  support: {
    all: ['support'],
    tickets: ['support', 'tickets'],
    thread: (ticketId: string) => ['support', 'thread', ticketId] as const,
  },
  safety: {
    all: ['safety'],
    relations: ['safety', 'relation'],
    relation: (personId: string) => ['safety', 'relation', personId] as const,
    blocked: ['safety', 'blocked'],
    emergency: ['safety', 'emergency'],
  },
  legal: {
    terms: (lang: 'fa' | 'en') => ['legal', 'terms', lang] as const,
  },
} as const;
