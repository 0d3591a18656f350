/** The short names of date patterns that the screens use, each written out for one language. */
export interface LongDateFormats {
  /** Time of day. */
  readonly LT: string;
  /** Time of day with seconds. */
  readonly LTS: string;
  /** Numeric date. */
  readonly L: string;
  /** Month and day. */
  readonly l: string;
  /** Short weekday, month and day. */
  readonly LL: string;
  /** Date with year. */
  readonly ll: string;
  /** Month, day and time. */
  readonly LLL: string;
  readonly lll: string;
  /** Date with year and time. */
  readonly LLLL: string;
  readonly llll: string;
}

/** What the library has no short names for. */
export interface DatePatterns {
  /** Weekday, day and year. */
  readonly fullDate: string;
  readonly fullDateAndTime: string;
  /** Weekday and day. */
  readonly dayOfWeek: string;
  /** When something happened, in a list. */
  readonly moment: string;
}

export interface DateLocale {
  /** The locale's id in the date library. */
  readonly libraryLocale: string;
  readonly longDateFormats: LongDateFormats;
  readonly patterns: DatePatterns;
}

const monthFirst: DatePatterns = {
  fullDate: 'dddd, MMM Do, YYYY',
  fullDateAndTime: 'dddd, MMM Do, YYYY hh:mm a',
  dayOfWeek: 'dddd, MMMM D',
  moment: 'MMM D, h:mma',
};

const dayFirst: DatePatterns = {
  fullDate: 'dddd ll',
  fullDateAndTime: 'dddd LLLL',
  dayOfWeek: 'dddd l',
  moment: 'LLL',
};

const dayFirstAfterComma: DatePatterns = {
  ...dayFirst,
  fullDate: 'dddd, ll',
  fullDateAndTime: 'dddd, LLLL',
  dayOfWeek: 'dddd, l',
};

const spanishFormats = {
  LT: 'HH:mm',
  LTS: 'HH:mm:ss',
  L: 'DD/MM/YYYY',
  l: 'D [de] MMM',
  LL: 'ddd, D [de] MMM',
  ll: 'D [de] MMM [de] YYYY',
  LLL: 'D [de] MMM HH:mm',
  lll: 'D [de] MMM HH:mm:ss',
  LLLL: 'D [de] MMM [de] YYYY HH:mm',
  llll: 'D [de] MMM [de] YYYY HH:mm:ss',
} as const;

const dayMonthFormats = {
  LT: 'HH:mm',
  LTS: 'HH:mm:ss',
  l: 'D MMM',
  LL: 'ddd D MMM',
  ll: 'D MMM YYYY',
  LLL: 'D MMM HH:mm',
  lll: 'D MMM HH:mm:ss',
  LLLL: 'D MMM YYYY HH:mm',
  llll: 'D MMM YYYY HH:mm:ss',
} as const;

export const americanDateLocale: DateLocale = {
  libraryLocale: 'en',
  longDateFormats: {
    LT: 'h:mm A',
    LTS: 'h:mm:ss A',
    L: 'MM/DD/YYYY',
    l: 'MMM D',
    LL: 'ddd, MMM D',
    ll: 'MMM D, YYYY',
    LLL: 'MMM D, h:mm A',
    lll: 'MMM D, h:mm:ss A',
    LLLL: 'MMM D, YYYY h:mm A',
    llll: 'MMM D, YYYY h:mm:ss A',
  },
  patterns: monthFirst,
};

/** By language key. Every other key, "en" and "fr" among them, shows American dates. */
export const dateLocales: ReadonlyMap<string, DateLocale> = new Map<string, DateLocale>([
  ['en-us', americanDateLocale],
  [
    'en-gb',
    {
      libraryLocale: 'en-gb',
      longDateFormats: { ...dayMonthFormats, L: 'DD/MM/YYYY', LL: 'ddd, D MMM' },
      patterns: dayFirstAfterComma,
    },
  ],
  [
    'en-ca',
    {
      libraryLocale: 'en-ca',
      longDateFormats: {
        ...americanDateLocale.longDateFormats,
        L: 'YYYY-MM-DD',
        LLL: 'MMM D h:mm A',
        lll: 'MMM D h:mm:ss A',
      },
      patterns: monthFirst,
    },
  ],
  ['fr-fr', { libraryLocale: 'fr', longDateFormats: { ...dayMonthFormats, L: 'DD/MM/YYYY' }, patterns: dayFirst }],
  ['fr-ca', { libraryLocale: 'fr-ca', longDateFormats: { ...dayMonthFormats, L: 'YYYY-MM-DD' }, patterns: dayFirst }],
  ['es-es', { libraryLocale: 'es', longDateFormats: spanishFormats, patterns: dayFirstAfterComma }],
  [
    'es-us',
    { libraryLocale: 'es-us', longDateFormats: { ...spanishFormats, L: 'MM/DD/YYYY' }, patterns: dayFirstAfterComma },
  ],
  [
    'de-de',
    {
      libraryLocale: 'de',
      longDateFormats: {
        LT: 'HH:mm',
        LTS: 'HH:mm:ss',
        L: 'DD.MM.YYYY',
        l: 'D. MMM',
        LL: 'ddd, D. MMM',
        ll: 'D. MMM YYYY',
        LLL: 'D. MMM HH:mm',
        lll: 'D. MMM HH:mm:ss',
        LLLL: 'D. MMM YYYY HH:mm',
        llll: 'D. MMM YYYY HH:mm:ss',
      },
      patterns: dayFirstAfterComma,
    },
  ],
  ['it-it', { libraryLocale: 'it', longDateFormats: { ...dayMonthFormats, L: 'DD/MM/YYYY' }, patterns: dayFirst }],
  ['nl-nl', { libraryLocale: 'nl', longDateFormats: { ...dayMonthFormats, L: 'DD-MM-YYYY' }, patterns: dayFirst }],
]);
