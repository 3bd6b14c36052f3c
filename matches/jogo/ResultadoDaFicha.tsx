import type { DadosDoJogo } from '@/data/api';
import { useI18n } from '@/shell/i18n';
import { Aviso, Grupo, Label, Linha, Pilha, Text } from '@/ui';
import { porPontos } from '@/ui/porPontos';
import { Marcador } from '../Marcador';
import { nossoResultado } from '../registos/nossoResultado';
import type { LinhaDoPlantel } from './plantel';

/** The score and the minutes of a closed sheet, which can't be typed over. */
export function ResultadoDaFicha({ jogo, linhas }: { jogo: DadosDoJogo; linhas: readonly LinhaDoPlantel[] }) {
  const { t } = useI18n();
  const { nossos, deles } = nossoResultado(jogo) ?? { nossos: 0, deles: 0 };
  const convocados = linhas.filter(({ estado }) => estado === 'convocado');
  return (
    <Pilha gap={16}>
      <Marcador jogo={jogo} nos={t('jogo.nos')} nossos={nossos} deles={deles}>
        <Text letra="nota" centro>
          {t('jogo.daFicha')}
        </Text>
      </Marcador>
      <Pilha gap={0}>
        <Label>{t('jogo.minutosPorGr')}</Label>
        {convocados.length === 0 && <Aviso texto={t('jogo.ninguemConvocado')} />}
        {convocados.length > 0 && (
          <Grupo>
            {convocados.map(({ id, nome, minutos, sofridos }) => (
              <Linha
                simples
                key={id}
                title={nome}
                fim={
                  <Text letra="detalhe">
                    {porPontos(`${minutos || 0} ${t('jogo.min')}`, !!sofridos && `${sofridos} ${t('jogo.sofridos')}`)}
                  </Text>
                }
              />
            ))}
          </Grupo>
        )}
      </Pilha>
    </Pilha>
  );
}
