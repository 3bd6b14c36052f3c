/*
 * Lays out the sheet's tab, from the score and the warnings down to the events and each athlete's
 * minutes. It keeps no state and sends nothing itself: a press builds an `Edicao` and gives it to
 * `abrirEditor`. The closing form and the editor come in as finished nodes, so this code decides
 * only where they stand.
 */
import type { ReactNode } from 'react';
import type { DadosDaFicha, EventoGuardado } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { useNavegar } from '@/shell/navegar';
import { Cartao, Fila, Ligacao, Mensagem, Pilha, SecondaryButton, Text } from '@/ui';
import { Marcador } from '../Marcador';
import { MODOS, porMinuto } from '../registos/eventos';
import { Titulo } from '../Titulo';
import { AusentesNoOnze } from './AusentesNoOnze';
import { COR_DO_EVENTO } from './cores';
import { type Edicao, edicaoDe, edicaoNova } from './edicao';
import { type Nomes, textoDoEvento } from './leitura';
import { MinutosPorAtleta } from './MinutosPorAtleta';

interface Props {
  ficha: DadosDaFicha;
  /** How many records are missing here, because they wait on this phone's bench. */
  porEnviar: number;
  nomes: Nomes;
  abrirEditor: (edicao: Edicao) => void;
  /** Below the score. */
  fecho: ReactNode;
  /** Above the events. */
  editor: ReactNode;
}

export function FichaDeJogo({ ficha, porEnviar, nomes, abrirEditor, fecho, editor }: Props) {
  const { t } = useI18n();
  const { abrir } = useNavegar();
  const { jogo, limite_substituicoes: limite } = ficha;
  // Missing goals count as 0. The pair is in home and away order and is turned into ours and
  // theirs below: with 2 and 1 and `em_casa` false, ours is 1 and theirs is 2.
  const [casa, fora] = [jogo.golos_casa ?? 0, jogo.golos_fora ?? 0];
  const eventos = porMinuto(ficha.eventos);
  const substituicoes = eventos.filter(({ tipo }) => tipo === 'substituicao').length;
  // `!= null` also covers undefined, so a sheet without a limit is never exhausted. With a limit
  // of 5, the fifth stored substitution makes this true; a limit of 0 does so from the start,
  // which a plain truth test would miss.
  const esgotadas = limite != null && substituicoes >= limite;

  // Repeated warnings are reduced to one because their text is also the React key. The note that
  // nothing is recorded needs both counts at zero: records still waiting on the bench do exist,
  // though this sheet lacks them.
  return (
    <>
      <Marcador jogo={jogo} nos={t('ficha.nos')} nossos={jogo.em_casa ? casa : fora} deles={jogo.em_casa ? fora : casa}>
        <AusentesNoOnze ficha={ficha} />
        {fecho}
      </Marcador>
      {!ficha.convocatoria.some(({ titular }) => titular) && (
        <Cartao gap={12}>
          <Text letra="nota">{t('ficha.semOnze')}</Text>
          <SecondaryButton label={t('ficha.definirOnze')} onPress={() => abrir('onze', { id: String(jogo.id) })} />
        </Cartao>
      )}
      {[...new Set(ficha.avisos)].map((aviso) => (
        <Cartao key={aviso} cor="aviso" style={{ padding: 12 }}>
          <Mensagem texto={aviso} cor="text" />
        </Cartao>
      ))}

      <Titulo>{t('ficha.acontecimentos')}</Titulo>
      <Fila quebra>
        {MODOS.map((modo) => {
          // The limit stops only new substitutions. Those already listed can still be opened and
          // corrected, since their link doesn't look at it.
          const parado = modo === 'substituicao' && esgotadas;
          return (
            <SecondaryButton
              key={modo}
              label={`+ ${t(`ficha.modo_${modo}`)}`}
              disabled={parado}
              onPress={() => abrirEditor(edicaoNova(jogo.id, modo))}
              style={[{ flexGrow: 1, paddingHorizontal: 8 }, parado && { opacity: 0.4 }]}
            />
          );
        })}
      </Fila>
      {limite != null && (
        <Text letra="detalhe">
          {t('ficha.subsContagem', { n: substituicoes, limite })}
          {ficha.regresso_permitido === false && ` ${t('ficha.semRegresso')}`}
        </Text>
      )}
      {editor}
      {eventos.length + porEnviar === 0 && <Text letra="nota">{t('ficha.nadaRegistado')}</Text>}
      {eventos.length > 0 && (
        <Cartao gap={14}>
          {eventos.map((evento) => (
            <Acontecimento
              key={evento.id}
              evento={evento}
              texto={textoDoEvento(evento, nomes, jogo.adversario)}
              editar={() => abrirEditor(edicaoDe(jogo.id, evento))}
            />
          ))}
        </Cartao>
      )}

      <MinutosPorAtleta ficha={ficha} nomes={nomes} />
    </>
  );
}

/**
 * The visible link reads the same in every row, so its accessible label adds the type and the
 * minute to tell one event from another.
 */
function Acontecimento({ evento, texto, editar }: { evento: EventoGuardado; texto: string; editar: () => void }) {
  const { t } = useI18n();
  const cor = COR_DO_EVENTO[evento.tipo];
  const tipo = t(`ficha.ev_${evento.tipo}`);
  return (
    <Fila testID="acontecimento" gap={10}>
      <Text letra="titulo" style={{ minWidth: 32 }}>{`${evento.minuto}'`}</Text>
      <Pilha gap={0} style={{ flex: 1 }}>
        <Text letra="forte" peso={800} cor={cor}>
          {tipo}
        </Text>
        <Text letra="nota" cor="text">
          {texto}
        </Text>
      </Pilha>
      <Ligacao
        label={t('ficha.editar')}
        aria-label={t('ficha.editarEvento', { tipo, min: evento.minuto })}
        onPress={editar}
      />
    </Fila>
  );
}
