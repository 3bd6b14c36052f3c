import type { DadosDaFicha, LinhaDeConvocatoria } from '@/data/api';
import type { Carga } from '@/shell/carregar';
import { useI18n } from '@/shell/i18n';
import { useNavegar, useParametros } from '@/shell/navegar';
import { type Rascunho, useRascunho } from '@/shell/useRascunho';
import {
  BackHeader,
  Carregado,
  Cartao,
  Escolha,
  FalhaAoRecarregar,
  Fila,
  Grupo,
  Linha,
  Pilha,
  PrimaryButton,
  Screen,
  SecondaryButton,
  Text,
} from '@/ui';
import { FaltaNoOnze } from '../FaltaNoOnze';
import { useCargaDaFicha } from '../ficha/useCargaDaFicha';
import { nomeCurto, nomeDe } from '../registos/nomes';
import { formatoDoSistema, temBaliza } from '../registos/sistema';
import { Titulo } from '../Titulo';
import { onzeDe, repartir } from './alinhamento';
import { Disco } from './Disco';
import { Relvado } from './Relvado';
import { FORMATOS, SISTEMAS } from './sistemas';
import { type OnzePorGuardar, useAlinhamento } from './useAlinhamento';

/** A game's starting line-up, set on a pitch and sent whole. */
export function Onze() {
  const { t } = useI18n();
  const { id = '' } = useParametros('onze');
  const carga = useCargaDaFicha(id, t('onze.erroCarregar'));
  const rascunho = useRascunho<OnzePorGuardar>('onze', id);
  return (
    <Screen>
      <BackHeader title={t('onze.titulo')} />
      <Carregado carga={carga}>
        {(ficha) => rascunho && <Equipa ficha={ficha} carga={carga} rascunho={rascunho} />}
      </Carregado>
    </Screen>
  );
}

const porque = ({ estado, saiu }: LinhaDeConvocatoria) => {
  if (saiu) return 'onze.saiu';
  return estado === 'indisponivel' ? 'onze.indisponivel' : 'onze.naoPode';
};

interface Props {
  ficha: DadosDaFicha;
  carga: Carga<DadosDaFicha>;
  rascunho: Rascunho<OnzePorGuardar>;
}

function Equipa({ ficha, carga, rascunho }: Props) {
  const { t } = useI18n();
  const { substituir } = useNavegar();
  const { alinhamento, selecao, guardado, guardar, ...mexer } = useAlinhamento(ficha, carga.substituir, rascunho);
  const onze = onzeDe(alinhamento);
  const { emCampo, banco, fora } = repartir(ficha.convocatoria, onze);
  const plantel = [...emCampo, ...banco];
  const semConvocados = !ficha.convocatoria.some(({ estado }) => estado === 'convocado');
  const slot = selecao?.tipo === 'lugar' ? selecao.slot : null;
  const ocupante = slot !== null && emCampo.find(({ atleta_id }) => atleta_id === alinhamento.colocacao[slot]);

  return (
    <Pilha gap={12}>
      <FalhaAoRecarregar texto={carga.erro} repetir={carga.recarregar} />
      {semConvocados && (
        <Cartao cor="aviso">
          <Text letra="nota" cor="text">
            {t('onze.semConvocados')}
          </Text>
        </Cartao>
      )}
      <FaltaNoOnze sistema={onze.sistema} titulares={onze.titulares.length} linhas={ficha.convocatoria} />
      <Text letra="forte">
        {t('onze.lugares', { n: onze.titulares.length, total: formatoDoSistema(onze.sistema) })}
      </Text>
      <Sistemas sistema={onze.sistema} mudar={mexer.mudarSistema} />
      <Relvado
        alinhamento={alinhamento}
        linhas={plantel}
        selecionado={slot}
        onPress={(tocado) => mexer.tocar({ tipo: 'lugar', slot: tocado })}
      />
      <Text letra="detalhe">{t('onze.ajuda')}</Text>
      {/* One row, so that choosing a place doesn't push away the substitute who is to be tapped next. */}
      <Fila gap={12} style={{ flexDirection: 'row-reverse', justifyContent: 'flex-end', minHeight: 44 }}>
        {ocupante && (
          <SecondaryButton
            label={t('onze.paraOBanco', { nome: nomeDe(ocupante) })}
            onPress={() => mexer.paraOBanco(slot)}
            style={{ flex: 1, minHeight: 44, paddingVertical: 2, paddingHorizontal: 8 }}
          />
        )}
        <Text role="heading" letra="titulo">
          {t('onze.suplentes')}
        </Text>
      </Fila>
      {banco.length === 0 ? (
        <Text letra="nota">{t('onze.ninguemNoBanco')}</Text>
      ) : (
        <Fila quebra gap={0} style={{ rowGap: 10 }}>
          {banco.map((linha) => {
            const selecionado = selecao?.tipo === 'suplente' && selecao.atleta === linha.atleta_id;
            return (
              <Disco
                key={linha.atleta_id}
                linha={linha}
                plantel={plantel}
                selecionado={selecionado}
                label={nomeDe(linha)}
                fundo={selecionado ? 'accent' : 'line'}
                tinta={selecionado ? 'onAccent' : 'text'}
                corDoNome="text"
                onPress={() => mexer.tocar({ tipo: 'suplente', atleta: linha.atleta_id })}
                style={{ width: '20%' }}
              />
            );
          })}
        </Fila>
      )}

      <Titulo>{t('onze.capitao')}</Titulo>
      <Escolha
        label={t('onze.capitao')}
        opcoes={[
          { value: '', label: t('onze.semCapitao') },
          ...emCampo.map((linha) => {
            const { nome, inicial } = nomeCurto(linha, plantel);
            return { value: linha.atleta_id, label: `${nome} ${inicial}`.trim() };
          }),
        ]}
        value={onze.capitao_id ?? ''}
        onChange={mexer.mudarCapitao}
      />

      {fora.length > 0 && (
        <>
          <Titulo>{t('onze.fora')}</Titulo>
          <Grupo>
            {fora.map((linha) => (
              <Linha
                simples
                key={linha.atleta_id}
                title={nomeDe(linha)}
                fim={<Text letra="detalhe">{t(porque(linha))}</Text>}
              />
            ))}
          </Grupo>
        </>
      )}

      <PrimaryButton
        icon={guardado ? 'check' : undefined}
        label={t(guardado ? 'onze.guardado' : 'onze.guardar')}
        disabled={semConvocados}
        aFazer={guardar.aFazer}
        onPress={() => guardar.fazer()}
        style={{ marginTop: 10 }}
      />
      {guardado && onze.titulares.length > 0 && (
        <SecondaryButton
          icon="whistle"
          label={t('onze.abrirBanco')}
          onPress={() => substituir('banco', { id: String(ficha.jogo.id) })}
        />
      )}
    </Pilha>
  );
}

function Sistemas({ sistema, mudar }: { sistema: string; mudar: (sistema: string) => void }) {
  const { t } = useI18n();
  const formato = FORMATOS.find((jogadores) => jogadores === formatoDoSistema(sistema));
  return (
    <>
      <Escolha
        enche
        label={t('onze.formato')}
        opcoes={FORMATOS.map((value) => ({ value, label: `${value}×${value}` }))}
        value={formato}
        onChange={(novo) => mudar(SISTEMAS[novo][0])}
      />
      {temBaliza(sistema) ? (
        <Escolha
          enche
          label={t('onze.sistema')}
          opcoes={(formato ? SISTEMAS[formato] : [sistema]).map((value) => ({ value, label: value }))}
          value={sistema}
          onChange={mudar}
        />
      ) : (
        <Text letra="nota">{t('onze.semGR')}</Text>
      )}
    </>
  );
}
