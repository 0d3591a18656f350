/*
 * Holds the questions of the help pages with their answers and links, and finds an entry by its
 * id. The texts are translation keys, so the wording lives elsewhere.
 */
import { helpHosts } from '#connection/hosts/deployment_constants.ts';

export interface QuestionAnswer {
  /**
   * Must be unique, since findQuestionAnswer returns the first match. It isn't a position: id 2
   * stands at index 3.
   */
  readonly id: number;
  readonly translationKey: string;
  /** The translation key of each paragraph. */
  readonly answer: readonly string[];
  /** Where there is more to read. */
  readonly link?: string;
  /**
   * Shown as it is, not used as a translation key.
   */
  readonly linkText?: string;
}

/** The entry without an answer of its own, which leads to the knowledge base. */
export const DIFFERENT_QUESTION_ID = 0;

/**
 * Where the knowledge base page goes when an entry is unknown or has no link.
 */
export const helpCenterUrl = `https://${helpHosts.knowledgeBase}/hc/en-us/categories/360003262251`;

/** In the order of the help page. */
export const questionAnswers: readonly QuestionAnswer[] = [
  {
    id: 1,
    translationKey: 'help-question-autoDutyStatusChange',
    answer: ['help-answer-autoDutyStatusChange'],
    link: `https://${helpHosts.regulator}/FAQ`,
    linkText: 'FMCSA FAQ',
  },
  { id: 6, translationKey: 'help-question-ymToOnOrDriving', answer: ['help-answer-ymToOnOrDriving'] },
  { id: 7, translationKey: 'help-question-pcToOffOrDriving', answer: ['help-answer-pcToOffOrDriving'] },
  {
    id: 2,
    translationKey: 'help-question-roadsideInspection',
    answer: [
      'help-answer-roadsideInspection-2',
      'help-answer-roadsideInspection-3',
      'help-answer-roadsideInspection-4',
      'help-answer-roadsideInspection-5',
      'help-answer-roadsideInspection-6',
      'help-answer-roadsideInspection-7',
    ],
  },
  {
    id: 8,
    translationKey: 'help-question-unassignedHos',
    answer: [
      'help-answer-unassignedHos-2',
      'help-answer-unassignedHos-3',
      'help-answer-unassignedHos-4',
      'help-answer-unassignedHos-5',
      'help-answer-unassignedHos-6',
    ],
  },
  { id: DIFFERENT_QUESTION_ID, translationKey: 'help-question-differentQuestion', answer: [] },
];

/**
 * Gives undefined for an unknown or undefined id. Id 0 does find an entry, so callers should test
 * the result and not the id.
 */
export function findQuestionAnswer(id: number | undefined): QuestionAnswer | undefined {
  return questionAnswers.find((entry) => entry.id === id);
}
