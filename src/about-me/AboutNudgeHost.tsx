/** Reminds of facts still to fill, once a run. */
export const AboutNudgeHost = () => null;
