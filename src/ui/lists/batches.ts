/** For a list that draws ahead while it moves: as many rows at a time as fit into a frame, in every frame. */
export const SMALL_BATCHES = { maxToRenderPerBatch: 3, updateCellsBatchingPeriod: 16 };
