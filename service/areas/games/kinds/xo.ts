import { anyOf, illegal, other, type Rules, type Side } from './rules';

type Board = ('x' | 'o' | '')[];

const MARKS = { host: 'x', guest: 'o' } as const;

const LINES = [
  [0, 1, 2],
  [3, 4, 5],
  [6, 7, 8],
  [0, 3, 6],
  [1, 4, 7],
  [2, 5, 8],
  [0, 4, 8],
  [2, 4, 6],
];

const lineIn = (board: Board) =>
  LINES.find(([a, b, c]) => board[a] && board[a] === board[b] && board[a] === board[c]) ?? null;

const freeCells = (board: Board) => board.flatMap((mark, cell) => (mark ? [] : cell));

const winningCell = (board: Board, side: Side) =>
  freeCells(board).find((cell) => lineIn(board.with(cell, MARKS[side])));

export const xo: Rules<Board> = {
  start: () => Array.from({ length: 9 }, () => ''),

  toMove(board) {
    const free = freeCells(board).length;
    return !free || lineIn(board) ? [] : [free % 2 ? 'host' : 'guest'];
  },

  play(board, side, move) {
    if (move.type !== 'xo' || board[move.cell] !== '') illegal('cell');
    board[move.cell] = MARKS[side];
  },

  view(board, side) {
    const line = lineIn(board);
    const outcome = line ? 'three_in_a_row' : freeCells(board).length ? null : 'draw';
    return { kind: 'xo', mark: MARKS[side], board, outcome, line };
  },

  // Looks one move ahead, so they can be beaten.
  choose: (board, side) => ({
    type: 'xo',
    cell: winningCell(board, side) ?? winningCell(board, other(side)) ?? anyOf(freeCells(board)),
  }),
};
