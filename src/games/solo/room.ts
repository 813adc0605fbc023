/** In a lower window the faces are small, and words would lie over the photo. */
export const ROOMY = 740;
