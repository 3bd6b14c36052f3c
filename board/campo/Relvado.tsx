import { memo } from 'react';
import type { Frame } from '../geometria/frame';
import { ComDefinicoes } from '../pecas/ComDefinicoes';
import { Primitivas } from '../pecas/Primitivas';
import { juntarTracos } from '../pecas/primitiva';
import { fundo } from './fundo';
import { type ContextoDoCampo, marcacoes, temRotulos } from './marcacoes';
import { ladoDaBola } from './vocabulario';

interface Props {
  f: Frame;
  ctx: ContextoDoCampo;
}

/** The ball only names the posts, so dragging it draws nothing again until it changes sides. */
const oQueConta = ({ f, ctx }: Props) => JSON.stringify([ladoDaBola(f.mod, ctx.bola), ctx.ladoCanto, ctx.ecra]);

const igual = (antes: Props, agora: Props) =>
  antes.f === agora.f &&
  oQueConta(antes) === oQueConta(agora) &&
  (!temRotulos(agora.f) || antes.ctx.desenho === agora.ctx.desenho);

/** The pitch under a drawing's elements, in scene units. */
export const Relvado = memo(function Relvado({ f, ctx }: Props) {
  return (
    <ComDefinicoes>
      <Primitivas ps={juntarTracos([...fundo(f), ...marcacoes(f, ctx)])} />
    </ComDefinicoes>
  );
}, igual);
