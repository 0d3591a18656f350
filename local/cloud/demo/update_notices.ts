import { makeTable } from '../records.ts';

export interface UpdateNotice {
  readonly id: string;
  readonly type: 'feature_flag' | 'tooltip';
  /** The flag of the feature that it announces, or the name of the tooltip. Without one it is for everybody. */
  readonly value?: string | undefined;
  readonly text: string;
  readonly url?: string | undefined;
  readonly createdAtMs: number;
  readonly viewedByDriverIds: readonly number[];
}

/** What the maker tells drivers about the app. Nothing, until somebody publishes a notice. */
export const updateNotices = makeTable<UpdateNotice>('update notice');
