/** Runs one step after another, whatever became of the one before. */
export function takingTurns() {
  let last: Promise<unknown> = Promise.resolve();
  return <Result>(step: () => Promise<Result>): Promise<Result> => {
    const turn = last.then(step);
    last = turn.catch(() => {});
    return turn;
  };
}
