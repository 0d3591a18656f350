import { makeService } from '#device/service.ts';

/** Which language the screen's texts are in: a screen reader takes its voice from it. */
export interface PageLanguage {
  write(language: string): void;
}

export const pageLanguage = makeService<PageLanguage>(() => ({
  write(language) {
    document.documentElement.lang = language;
  },
}));
