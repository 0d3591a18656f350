/** Characters of one entry of the remote log. */
export const LOG_EVENT_MAX_SIZE = 1000;
