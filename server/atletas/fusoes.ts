import { DIAS_PARA_SEPARAR } from '@/data/fusoes';
import { botoes, type Decisao, quadro, type Registo } from '../dev/formularios';
import { html } from '../dev/html';
import { dizer } from '../dev/lingua';
import { texto } from '../http/entrada';
import { naoEncontrado } from '../http/recusa';
import { rota, TODOS } from '../http/rota';
import { desfazerFusao, fusoesGuardadas } from '../nucleo/apagarOuFundir';
import type { Familia } from '../nucleo/familia';

const acoes = [
  rota({
    metodo: 'POST',
    caminho: '/_dev/fusoes',
    quem: TODOS,
    entrada: { desfazer: texto() },
    async faz(pedido) {
      const [fusao] = await fusoesGuardadas(pedido, 'id = ?', pedido.corpo.desfazer);
      if (!fusao) throw naoEncontrado('Esta fusão já não se pode desfazer.');
      await desfazerFusao(pedido, fusao);
    },
  }),
];

const decisao: Decisao = async (db) => {
  const fusoes = await db.all<Registo>(
    `SELECT f.id, f.em, c.nome AS treinador, d.dados ->> 'nome' AS destino, (
       SELECT antes ->> 'dados' ->> 'nome' FROM mudancas_de_fusoes m
       WHERE m.fusao = f.id AND m.tabela = 'linhas' AND m.antes ->> 'tabela' = 'atletas' AND m.antes ->> 'id' = f.origem) AS origem
     FROM fusoes_guardadas f LEFT JOIN contas c ON c.id = f.treinador
     LEFT JOIN linhas d ON d.tabela = 'atletas' AND d.espaco = 0 AND d.id = f.destino ORDER BY f.id DESC`,
  );
  return quadro(
    dizer(
      `Perfis fundidos nos últimos ${DIAS_PARA_SEPARAR} dias, que o apoio pode separar`,
      `Profiles merged in the last ${DIAS_PARA_SEPARAR} days, which support can separate`,
    ),
    fusoes.map(
      (
        f,
      ) => html`<tr><td>${f.origem} ${dizer('em', 'into')} ${f.destino ?? dizer('um perfil apagado', 'a deleted profile')}<br><small>${f.treinador ?? dizer('conta apagada', 'deleted account')}, ${String(f.em).slice(0, 10)}</small></td>
        <td>${botoes('fusoes', {}, 'desfazer', { [String(f.id)]: dizer('Desfazer', 'Undo') })}</td></tr>`,
    ),
  );
};

/** Merges of two athletes, which the service's support can take back. */
export const FUSOES: Familia = { acoes, decisoes: [decisao] };
