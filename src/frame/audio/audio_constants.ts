/** The sounds that the app brings along, by the name of their file. */
export const AudioSource = { Ding: 'ding.mp3' } as const;
export type AudioSource = (typeof AudioSource)[keyof typeof AudioSource];
