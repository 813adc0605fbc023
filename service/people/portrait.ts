export interface Look {
  skin: string;
  hair: string;
  cut: 'long' | 'bob' | 'scarf' | 'short' | 'curly' | 'side';
  clothes: string;
  /** Wall and light behind the person. */
  ground: [string, string];
  scarf?: string;
  beard?: boolean;
  glasses?: boolean;
}

const CAP = 'M118 204C110 96 290 96 282 204Z';

/** Behind the head, then in front of it. */
const CUTS: Record<Look['cut'], [back: string, front: string]> = {
  long: [
    'M112 210C104 96 296 96 288 210C286 270 304 330 296 388Q250 410 200 404Q150 410 104 388C96 330 114 270 112 210Z',
    'M120 214C116 118 196 104 206 112C276 104 286 150 280 214C270 178 246 158 214 140C196 166 150 178 120 214Z',
  ],
  bob: [
    'M108 212C98 94 302 94 292 212C294 262 296 296 284 312Q200 336 116 312C104 296 106 262 108 212Z',
    'M120 206C118 112 282 112 280 206Q262 172 200 172Q138 172 120 206Z',
  ],
  scarf: [
    'M100 222C88 78 312 78 300 222C302 290 318 340 330 396L70 396C82 340 98 290 100 222Z',
    'M124 196C134 122 240 108 272 184C238 146 170 150 124 196Z',
  ],
  short: [
    CAP,
    'M118 206C104 100 172 92 208 98C282 92 298 140 282 206C278 178 268 160 252 152Q200 166 142 152Q124 168 118 206Z',
  ],
  curly: [
    CAP,
    'M116 212C96 196 98 160 116 150C112 122 142 100 164 108C180 88 222 88 234 106C262 98 290 122 284 150C304 162 302 198 284 212C284 184 270 168 254 166C238 176 222 160 204 168C186 160 168 176 148 164C130 170 118 186 116 212Z',
  ],
  side: [
    CAP,
    'M118 204C108 112 160 92 214 96C272 96 294 136 282 204C280 176 270 160 258 150C220 158 172 156 150 134C138 156 122 166 118 204Z',
  ],
};

/** A drawn head and shoulders in the shape of a profile photo. */
export function portrait({ skin, hair, cut, clothes, ground, scarf, beard, glasses }: Look): string {
  const [back, front] = CUTS[cut];
  const line = 'fill="none" stroke-linecap="round" stroke-linejoin="round"';
  const wrap = scarf ?? hair;
  const ears = CUTS[cut][0] === CAP;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 400 500" width="800" height="1000">
<defs><linearGradient id="g" x1="0" y1="0" x2=".4" y2="1"><stop stop-color="${ground[0]}"/><stop offset="1" stop-color="${ground[1]}"/></linearGradient></defs>
<rect width="400" height="500" fill="url(#g)"/>
<circle cx="312" cy="112" r="74" fill="#fff" opacity=".16"/>
<path d="${back}" fill="${wrap}"/>
<path d="M168 270H232V350Q200 382 168 350Z" fill="${skin}"/><path d="M168 296Q200 326 232 296V318Q200 346 168 318Z" opacity=".14"/>
<path d="M36 500C40 404 96 372 164 350Q200 384 236 350C304 372 360 404 364 500Z" fill="${clothes}"/>
<path d="M164 350Q200 388 236 350" ${line} stroke="#000" stroke-opacity=".16" stroke-width="7"/>
${cut === 'scarf' ? `<path d="M112 262C120 344 280 344 288 262L306 372Q210 430 100 380Z" fill="${wrap}"/><path d="M132 322Q206 372 286 330M124 352Q200 400 296 366" ${line} stroke="#000" stroke-opacity=".12" stroke-width="6"/>` : ''}
${ears ? `<circle cx="122" cy="224" r="15" fill="${skin}"/><circle cx="278" cy="224" r="15" fill="${skin}"/>` : ''}
<path d="M122 208C120 126 280 126 278 208C280 276 244 318 200 318C156 318 120 276 122 208Z" fill="${skin}"/>
${beard ? `<path d="M122 214C126 246 146 252 164 250Q200 240 236 250C254 252 274 246 278 214C280 282 246 326 200 326C154 326 120 282 122 214Z" fill="${hair}" opacity=".92"/>` : ''}
<circle cx="150" cy="250" r="15" fill="#e2574c" opacity=".${beard ? '0' : '16'}"/><circle cx="250" cy="250" r="15" fill="#e2574c" opacity=".${beard ? '0' : '16'}"/>
<path d="${front}" fill="${hair}"/>
<path d="M150 198Q166 188 182 196M218 196Q234 188 250 198" ${line} stroke="${hair}" stroke-width="6"/>
<circle cx="167" cy="217" r="6.5" fill="#2a2022"/><circle cx="233" cy="217" r="6.5" fill="#2a2022"/>
<path d="M200 224Q192 246 202 250" ${line} stroke="#000" stroke-opacity=".24" stroke-width="4"/>
<path d="M176 272Q200 ${beard ? 290 : 296} 224 272" ${line} stroke="${beard ? '#f3d9cc' : '#a8443f'}" stroke-width="6"/>
${glasses ? `<g ${line} stroke="#2a2022" stroke-width="5"><circle cx="166" cy="217" r="23"/><circle cx="234" cy="217" r="23"/><path d="M189 214Q200 208 211 214M143 213L124 208M257 213L276 208"/></g>` : ''}
</svg>`;
}
